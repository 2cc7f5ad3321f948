using System.Globalization;
using Engine.Content;

namespace Engine.Flow;

/// <summary>A note between authors.</summary>
public sealed class Comment : Command
{
    [Words] public string text = "";

    public override string GetSummary() => text;
}

/// <summary>A name for a place inside of a block.</summary>
public sealed class Label : Command
{
    public string key = "";

    public override string GetSummary() => key;
}

/// <summary>How a condition holds a variable against a value.</summary>
public enum Comparison { Equals, NotEquals, Lesser, LesserEquals, Greater, GreaterEquals }

/// <summary>What stands inside runs only when a variable of the flowchart has the right value.</summary>
public class If : Command
{
    public string variable = "", value = "True";
    public Comparison comparison;

    public override Type? ClosedBy => typeof(End);

    protected override void OnEnter() => Branch(Holds());

    public override string GetSummary() => $"{variable} {comparison} {value}";

    protected bool Holds()
    {
        var actual = GetFlowchart().Variables.AsText(variable);
        var order = IsNumber(value, out var wanted)
            ? (IsNumber(actual, out var number) ? number : 0).CompareTo(wanted)
            : string.Compare(actual ?? bool.FalseString, value, StringComparison.OrdinalIgnoreCase);
        return comparison switch
        {
            Comparison.Equals => order == 0,
            Comparison.NotEquals => order != 0,
            Comparison.Lesser => order < 0,
            Comparison.LesserEquals => order <= 0,
            Comparison.Greater => order > 0,
            _ => order >= 0,
        };
    }

    static bool IsNumber(string? text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}

/// <summary>Another condition, asked only when the ones before it did not hold.</summary>
public sealed class ElseIf : If
{
    protected override void OnEnter()
    {
        if (ParentBlock.CameFromFailure) Branch(Holds());
        else ParentBlock.SkipToEnd(this);
    }
}

/// <summary>What runs when no condition before it held.</summary>
public sealed class Else : Command
{
    protected override void OnEnter() => ParentBlock.SkipToEnd(this);
}

/// <summary>Closes a condition. The reader puts it there by itself.</summary>
public sealed class End : Command;
