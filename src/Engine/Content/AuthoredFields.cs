using System.Xml.Linq;

namespace Engine.Content;

/// <summary>The member that takes the words between the tags of an element.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WordsAttribute : Attribute;

/// <summary>
/// Writes an element into the public fields and properties of an object, whatever the case of their names: attributes
/// into members of the same name, a child element into a record, several of them into a list (choices takes each
/// &lt;Choice&gt;). A list of simple values may also be one attribute, with commas. What does not fit is reported, and the
/// member keeps its value.
/// </summary>
/// <param name="parseOwn">Reads the types that only the caller knows; answers none for all others.</param>
public sealed class AuthoredFields(Action<ContentException> report, Func<Type, string, object?>? parseOwn = null)
{
    static readonly AuthoredFields strict = new(fault => throw fault);

    /// <summary>A new object with everything that its element says. The first fault is thrown.</summary>
    public static T Read<T>(XElement element) where T : notnull => (T)strict.Build(typeof(T), element);

    /// <summary>Fills an object with everything that its element says. The first fault is thrown.</summary>
    /// <param name="readElsewhere">Attributes and child elements that are not for this object.</param>
    public static T FillAll<T>(T target, XElement element, params string[] readElsewhere) where T : notnull
    {
        strict.FillWithChildren(target, element, readElsewhere);
        return target;
    }

    /// <summary>The attributes and the words of an element; its children are left to <see cref="FillChild"/>.</summary>
    internal void Fill(object target, XElement element, params string[] readElsewhere)
    {
        var members = AuthoredMember.Of(target.GetType());
        var given = element.AttributeNames().Except(readElsewhere).ToArray();
        foreach (var attribute in given)
        {
            var text = element.Text(attribute);
            var member = Array.Find(members, member => member.Name == attribute)
                ?? Array.Find(members, member => SameName(member.Name, attribute));
            if (member == null) report(element.Fault($"<{element.Name.LocalName}> has no attribute {attribute}"));
            else Try(() => Write(target, member, element, attribute, text));
        }

        foreach (var member in members.Where(member => member is { IsRequired: true, TakesWords: false }))
        {
            var isGiven = element.AttributeNames().Any(name => SameName(name, member.Name))
                || element.Elements().Any(child => SameName(child.Name.LocalName, member.ElementName));
            if (!isGiven) report(element.Fault($"<{element.Name.LocalName}> needs {member.Name}"));
        }

        if (element.Words() is not { Length: > 0 } words) return;
        if (Array.Find(members, member => member.TakesWords) is { } taker) Try(() => Write(target, taker, element, taker.Name, words));
        else report(element.Fault($"<{element.Name.LocalName}> takes no words: \"{words}\""));
    }

    /// <summary>Writes a child element into the member it belongs to. Answers whether there is one.</summary>
    internal bool FillChild(object target, XElement child)
    {
        var name = child.Name.LocalName;
        var member = Array.Find(AuthoredMember.Of(target.GetType()),
            member => SameName(member.ElementName, name) || (member.ItemType != null && SameName(member.Name, name + "es")));
        if (member == null) return false;
        Try(() =>
        {
            var value = Build(member.ItemType ?? member.Type, child);
            if (member.IdKind != null && value is string id) ContentAudit.Current?.NoteReference(member.IdKind, id, child);
            if (member.ItemType != null) member.Append(target, value);
            else member.Set(target, value);
        });
        return true;
    }

    void Write(object target, AuthoredMember member, XElement element, string attribute, string text)
    {
        var parts = member.ItemType == null
            ? [text]
            : text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var values = Array.ConvertAll(parts, part => Parse(member.ItemType ?? member.Type, element, attribute, part));
        if (member.IdKind != null)
            foreach (var id in parts) ContentAudit.Current?.NoteReference(member.IdKind, id, element);

        if (member.ItemType == null)
        {
            member.Set(target, values[0]);
            return;
        }
        member.Clear(target);
        foreach (var value in values) member.Append(target, value);
    }

    object Build(Type type, XElement element)
    {
        if (AuthoredValues.CanParse(type) && !element.HasAttributes && !element.HasElements)
            return Parse(type, element, element.Name.LocalName, element.Words());
        if (type == typeof(string)) throw element.Fault($"<{element.Name.LocalName}> takes nothing but words");
        var record = Activator.CreateInstance(type)!;
        FillWithChildren(record, element);
        return record;
    }

    void FillWithChildren(object target, XElement element, params string[] readElsewhere)
    {
        Fill(target, element, readElsewhere);
        foreach (var child in element.Elements().Where(child => !readElsewhere.Contains(child.Name.LocalName)))
            if (!FillChild(target, child)) report(child.Fault($"<{element.Name.LocalName}> has no <{child.Name.LocalName}>"));
    }

    object Parse(Type type, XElement element, string attribute, string text) =>
        element.Parsed(attribute, text, () => parseOwn?.Invoke(type, text) ?? AuthoredValues.Parse(type, text));

    void Try(Action fill)
    {
        try { fill(); }
        catch (ContentException fault) { report(fault); }
    }

    static bool SameName(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);
}
