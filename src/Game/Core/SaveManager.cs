using Orvane.Core;

/// <summary>Keeps everything that must still be there tomorrow.</summary>
public sealed class SaveManager : Unbuilt<SaveManager>;
