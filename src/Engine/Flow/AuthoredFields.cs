using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.Content;
using SkiaSharp;

namespace Engine.Flow;

/// <summary>The field that takes the words between the tags of an element.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WordsAttribute : Attribute;

/// <summary>
/// Writes an element into the public fields of an object: attributes into fields of the same name, a child element
/// into a record, several of them into a list (choices takes each &lt;Choice&gt;). What does not fit is reported, and the
/// field keeps its value.
/// </summary>
public sealed partial class AuthoredFields(Func<string, Block?> findBlock, Action<ContentException> report)
{
    /// <summary>Fills an object with everything that its element says. The first slip is thrown.</summary>
    public static T FillAll<T>(T target, XElement element) where T : notnull
    {
        new AuthoredFields(_ => null, fault => throw fault).FillWithChildren(target, element);
        return target;
    }

    internal void Fill(object target, XElement element, params string[] knownOtherwise)
    {
        foreach (var attribute in element.Attributes().Select(attribute => attribute.Name.LocalName).Except(knownOtherwise))
        {
            if (target.GetType().GetField(attribute) is { } field)
                Try(() => field.SetValue(target, Read(element, attribute, field.FieldType)));
            else report(element.Fault($"{target.GetType().Name} has no {attribute}"));
        }
        if (WordsOf(element) is { Length: > 0 } words)
        {
            if (Array.Find(target.GetType().GetFields(), field => field.IsDefined(typeof(WordsAttribute))) is { } field)
                field.SetValue(target, words);
            else report(element.Fault($"{target.GetType().Name} takes no words: \"{words}\""));
        }
    }

    /// <summary>Writes a child element into the field it belongs to, if there is one.</summary>
    internal bool FillChild(object target, XElement child)
    {
        var name = child.Name.LocalName;
        foreach (var field in target.GetType().GetFields())
        {
            var isList = typeof(IList).IsAssignableFrom(field.FieldType);
            if (!name.Equals(isList ? Singular(field.Name) : field.Name, StringComparison.OrdinalIgnoreCase)) continue;
            if (isList) ((IList)field.GetValue(target)!).Add(Build(field.FieldType.GetGenericArguments()[0], child));
            else field.SetValue(target, Build(field.FieldType, child));
            return true;
        }
        return false;
    }

    object Build(Type type, XElement element)
    {
        if (type == typeof(string)) return WordsOf(element);
        var record = Activator.CreateInstance(type)!;
        FillWithChildren(record, element);
        return record;
    }

    void FillWithChildren(object target, XElement element)
    {
        Fill(target, element);
        foreach (var child in element.Elements())
            if (!FillChild(target, child)) report(child.Fault($"{target.GetType().Name} has no <{child.Name.LocalName}>"));
    }

    object? Read(XElement element, string attribute, Type type) =>
        type == typeof(string) ? element.Text(attribute)
        : type == typeof(int) ? element.Int(attribute)
        : type == typeof(float) ? element.Float(attribute)
        : type == typeof(bool) ? element.Flag(attribute)
        : type == typeof(SKColor) ? SKColor.TryParse(element.Text(attribute), out var colour)
            ? colour
            : throw element.Fault($"{attribute} is no colour")
        : type.IsEnum ? element.Choice(attribute, type)
        : type == typeof(Block) ? findBlock(element.Text(attribute))
            ?? throw element.Fault($"{attribute} leads to block \"{element.Text(attribute)}\", which does not exist")
        : throw new NotSupportedException($"{type.Name} can't be written as an attribute.");

    void Try(Action set)
    {
        try { set(); }
        catch (ContentException fault) { report(fault); }
    }

    static string WordsOf(XElement element) =>
        Blanks().Replace(string.Concat(element.Nodes().OfType<XText>().Select(text => text.Value)), " ").Trim();

    static string Singular(string name) => name.EndsWith("ies") ? name[..^3] + "y" : name.TrimEnd('s');

    /// <summary>Authors break long lines where it suits them.</summary>
    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
