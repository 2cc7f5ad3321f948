using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Xml.Serialization;

namespace Engine.Storage;

/// <summary>Which members of a record are kept, and in which order: those of the base first, fields before properties.</summary>
sealed class RecordShape
{
    static readonly ConcurrentDictionary<Type, RecordShape> known = new();

    readonly Type type;

    RecordShape(Type type)
    {
        this.type = type;
        Members = [.. Line(type).SelectMany(OwnMembers).DistinctBy(member => member.Name)];
    }

    public RecordMember[] Members { get; }

    public static RecordShape Of(Type type) => known.GetOrAdd(type, type => new RecordShape(type));

    public object Create() => Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>How an entry of that type is called in a list.</summary>
    public static string NameOf(Type type) =>
        type == typeof(string) ? "string"
        : type == typeof(int) ? "int"
        : type == typeof(float) ? "float"
        : type == typeof(bool) ? "boolean"
        : type.GetCustomAttribute<XmlRootAttribute>()?.ElementName is { Length: > 0 } root ? root
        : type.Name;

    /// <summary>Only classes that a record names itself can be made from a file.</summary>
    public static Type? Heir(Type declared, string name) =>
        declared.GetCustomAttributes<XmlIncludeAttribute>().Select(heir => heir.Type).Append(declared)
            .FirstOrDefault(heir => heir != null && NameOf(heir) == name);

    static IEnumerable<Type> Line(Type type)
    {
        var line = new Stack<Type>();
        for (var next = type; next != null && next != typeof(object); next = next.BaseType) line.Push(next);
        return line;
    }

    static IEnumerable<RecordMember> OwnMembers(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var fields = type.GetFields(own).Where(field => !field.IsInitOnly).Cast<MemberInfo>();
        var properties = type.GetProperties(own).Where(IsKept).Cast<MemberInfo>();
        return fields.OrderBy(field => field.MetadataToken).Concat(properties.OrderBy(property => property.MetadataToken))
            .Where(member => !member.IsDefined(typeof(XmlIgnoreAttribute)))
            .Select(member => new RecordMember(member));
    }

    /// <summary>A list can be filled without being replaced; anything else needs both sides open.</summary>
    static bool IsKept(PropertyInfo property) =>
        property.GetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0
        && (property.SetMethod is { IsPublic: true }
            || (property.SetMethod == null && !property.PropertyType.IsArray && typeof(IList).IsAssignableFrom(property.PropertyType)));
}

/// <summary>One kept member of a record.</summary>
sealed class RecordMember
{
    readonly FieldInfo? field;
    readonly PropertyInfo? property;

    public RecordMember(MemberInfo member)
    {
        field = member as FieldInfo;
        property = member as PropertyInfo;
        Type = field?.FieldType ?? property!.PropertyType;
        ItemType = Type.IsArray ? Type.GetElementType()
            : Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>) ? Type.GenericTypeArguments[0]
            : null;
        var element = member.GetCustomAttribute<XmlElementAttribute>();
        Name = element is { ElementName.Length: > 0 } ? element.ElementName
            : member.GetCustomAttribute<XmlArrayAttribute>() is { ElementName.Length: > 0 } list ? list.ElementName
            : member.Name;
        Inline = ItemType != null && element != null;
        ItemName = ItemType == null || Inline ? Name : RecordShape.NameOf(ItemType);
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>What a list or an array holds; none for a single value.</summary>
    public Type? ItemType { get; }

    public string ItemName { get; }

    /// <summary>The entries stand in the record itself instead of in an element of their own.</summary>
    public bool Inline { get; }

    public object? Get(object record) => field != null ? field.GetValue(record) : property!.GetValue(record);

    public void Set(object record, object value)
    {
        if (field != null) field.SetValue(record, value);
        else property!.SetValue(record, value);
    }

    public void Fill(object record, object?[] items)
    {
        if (Type.IsArray)
        {
            var array = Array.CreateInstance(ItemType!, items.Length);
            items.CopyTo(array, 0);
            Set(record, array);
            return;
        }
        var mayReplace = field != null || property!.SetMethod != null;
        var list = (IList)(mayReplace ? Activator.CreateInstance(Type)! : Get(record)!);
        foreach (var item in items) list.Add(item);
        if (mayReplace) Set(record, list);
    }
}
