using Orvane.Core;

/// <summary>Plays the scenes that nobody can lose.</summary>
public sealed class CutsceneManager : UnbuiltScreen<CutsceneManager>;
