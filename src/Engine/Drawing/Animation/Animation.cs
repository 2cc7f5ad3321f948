using System.Collections.Immutable;

namespace Engine.Drawing;

/// <summary>All that a kind of figure can do: what it does in which state, and what leads from one state to another.</summary>
/// <param name="Switches">In the order in which the author names them.</param>
/// <param name="Layers">The main one first: where two of them move or show the same group, it has the last word.</param>
public sealed record Animation(string Name, ImmutableArray<AnimationSwitch> Switches, ImmutableArray<AnimationLayer> Layers);

/// <summary>What may be told to an animation: something that happens once, something that is so, or how much.</summary>
public enum SwitchKind
{
    /// <summary>Stays set until a transition consumes it.</summary>
    Trigger,
    Flag,
    Number,
}

/// <summary>Something the game can set, so that the figure does something else.</summary>
public sealed record AnimationSwitch(string Name, SwitchKind Kind);

/// <summary>A part of the figure that has states of its own: the face blinks whatever the arms do.</summary>
/// <param name="Always">Transitions that lead away from every state, except for the one they lead to.</param>
/// <param name="Groups">All groups of the picture that this layer moves.</param>
/// <param name="Switched">All groups that it shows or hides.</param>
public sealed record AnimationLayer(
    string Name,
    ImmutableArray<AnimationState> States,
    ImmutableArray<Transition> Always,
    ImmutableArray<string> Groups,
    ImmutableArray<string> Switched);

/// <param name="Anywhere">Begins somewhere in the middle, so that a row of figures doesn't breathe in step.</param>
public sealed record AnimationState(string Name, Clip Clip, float Speed, bool Anywhere, ImmutableArray<Transition> Next);

/// <summary>A transition to another state.</summary>
/// <param name="After">How much of the movement must have been seen first; 1 is all of it.</param>
/// <param name="Fade">Seconds in which one movement flows into the other.</param>
public sealed record Transition(string To, ImmutableArray<Condition> When, float After, float Fade);

/// <summary>A test of a switch: is it set, is it not, is it above or below a number?</summary>
public readonly record struct Condition(string Switch, char Operator, float Value)
{
    public bool Holds(float now) => Operator switch
    {
        '>' => now > Value,
        '<' => now < Value,
        '!' => now == 0,
        _ => now != 0,
    };
}
