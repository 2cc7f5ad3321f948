namespace Orvane.Core;

/// <summary>Keeps the canvas on which every window finds its place.</summary>
public sealed class InterfaceManager : Unbuilt<InterfaceManager>;
