using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Content;

/// <summary>A public field or property that an author can fill: it can be set, or it is a list.</summary>
sealed class AuthoredMember
{
    static readonly ConcurrentDictionary<Type, AuthoredMember[]> known = new();

    readonly MemberInfo member;

    AuthoredMember(MemberInfo member, Type type, bool canSet)
    {
        this.member = member;
        Type = Nullable.GetUnderlyingType(type) ?? type;
        CanSet = canSet;
        ItemType = type.IsArray ? type.GetElementType()
            : type.IsGenericType && type.IsAssignableTo(typeof(IList)) ? type.GenericTypeArguments[0] : null;
        IdKind = member.GetCustomAttribute<IdAttribute>()?.Kind;
        TakesWords = member.IsDefined(typeof(WordsAttribute));
        IsRequired = member.IsDefined(typeof(RequiredMemberAttribute));
        ElementName = ItemType == null ? Name : Name.EndsWith("ies") ? Name[..^3] + "y" : Name.EndsWith('s') ? Name[..^1] : Name;
    }

    public string Name => member.Name;

    /// <summary>What a child element is called that goes here: one entry of "choices" is a &lt;Choice&gt;.</summary>
    public string ElementName { get; }

    public Type Type { get; }

    /// <summary>What a list or an array holds; none for a single value.</summary>
    public Type? ItemType { get; }

    public Type? IdKind { get; }
    public bool CanSet { get; }
    public bool TakesWords { get; }
    public bool IsRequired { get; }

    /// <summary>Fields come first. What the engine's own base classes have as properties is not for authors.</summary>
    public static AuthoredMember[] Of(Type type) => known.GetOrAdd(type, type =>
    [
        .. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Select(field => new AuthoredMember(field, field.FieldType, !field.IsInitOnly)),
        .. from property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public)
           where property.GetIndexParameters().Length == 0 && !IsEngineBase(property.DeclaringType!)
           let canSet = property.SetMethod is { IsPublic: true }
           where canSet || property.PropertyType.IsAssignableTo(typeof(IList))
           select new AuthoredMember(property, property.PropertyType, canSet),
    ]);

    public object? Get(object target) => member is FieldInfo field ? field.GetValue(target) : ((PropertyInfo)member).GetValue(target);

    public void Set(object target, object? value)
    {
        if (member is FieldInfo field) field.SetValue(target, value);
        else ((PropertyInfo)member).SetValue(target, value);
    }

    /// <summary>Puts an entry at the end of the list or array.</summary>
    public void Append(object target, object? item)
    {
        var list = (IList?)Get(target);
        if (Type.IsArray)
        {
            var longer = Array.CreateInstance(ItemType!, (list?.Count ?? 0) + 1);
            list?.CopyTo(longer, 0);
            longer.SetValue(item, longer.Length - 1);
            Set(target, longer);
            return;
        }
        if (list == null) Set(target, list = (IList)Activator.CreateInstance(Type)!);
        list.Add(item);
    }

    public void Clear(object target)
    {
        if (CanSet) Set(target, Type.IsArray ? Array.CreateInstance(ItemType!, 0) : Activator.CreateInstance(Type));
        else ((IList)Get(target)!).Clear();
    }

    static bool IsEngineBase(Type type) => type.IsAbstract && type.Assembly == typeof(AuthoredMember).Assembly;
}
