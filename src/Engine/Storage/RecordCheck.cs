using System.Collections;
using System.Collections.Concurrent;
using System.ComponentModel.DataAnnotations;
using System.Reflection;
using System.Xml.Serialization;

namespace Engine.Storage;

/// <summary>A record with a rule that spans several of its members.</summary>
public interface ICheckedRecord
{
    /// <summary>What is wrong, or null. Asked only after every member has passed by itself.</summary>
    string? FindFault();
}

/// <summary>Exactly one named value of an enumeration: no combination of flags, and zero only where it is allowed.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class SingleValueAttribute : ValidationAttribute
{
    public bool AllowZero { get; init; }

    public override bool IsValid(object? value) =>
        value is Enum choice && Enum.IsDefined(choice.GetType(), choice) && (AllowZero || Convert.ToInt64(choice) != 0);
}

/// <summary>
/// Decides whether a record makes sense, with everything in it. Without any annotation: a member or a list entry is null
/// only where its type has a question mark, and a number is finite and at most <see cref="MaxNumber"/> away from zero.
/// A record says more with validation attributes, such as <see cref="RangeAttribute"/> (which replaces that limit) and
/// <see cref="SingleValueAttribute"/>; on a list they apply to each entry. The rest is up to <see cref="ICheckedRecord"/>.
/// </summary>
public static class RecordCheck
{
    /// <summary>Two numbers of this size can still be added.</summary>
    public const int MaxNumber = 1_000_000_000;

    static readonly ConcurrentDictionary<Type, Member[]> membersByType = new();

    /// <summary>The first fault with the path to it, such as "CharactersData[2].Level.CurrentLevel cannot be -1"; or null.</summary>
    public static string? FindFault(object record)
    {
        foreach (var member in membersByType.GetOrAdd(record.GetType(), StoredMembers))
            if (Check(member.Get(record), member.Nullability, member.Rules) is { } fault) return member.Name + fault;
        return (record as ICheckedRecord)?.FindFault();
    }

    static string? Check(object? value, NullabilityInfo declared, ValidationAttribute[] rules)
    {
        if (value == null) return declared.ReadState == NullabilityState.NotNull ? " is missing" : null;
        if (value is IList list && (declared.ElementType ?? declared.GenericTypeArguments.FirstOrDefault()) is { } entry)
        {
            for (var i = 0; i < list.Count; i++)
                if (Check(list[i], entry, rules) is { } inEntry) return $"[{i}]{inEntry}";
            return null;
        }
        if (!(rules.Length == 0 ? IsModerate(value) : Array.TrueForAll(rules, rule => rule.IsValid(value)))) return $" cannot be {value}";
        if (value is string or Enum or DateTime or decimal || value.GetType().IsPrimitive) return null;
        return FindFault(value) is { } fault ? "." + fault : null;
    }

    static bool IsModerate(object value) => value switch
    {
        int number => number is >= -MaxNumber and <= MaxNumber,
        float number => Math.Abs(number) <= MaxNumber,
        double number => Math.Abs(number) <= MaxNumber,
        _ => true,
    };

    /// <summary>The members that <see cref="XmlSerializer"/> stores.</summary>
    static Member[] StoredMembers(Type type)
    {
        const BindingFlags visible = BindingFlags.Instance | BindingFlags.Public;
        var nullability = new NullabilityInfoContext();
        var fields = type.GetFields(visible).Where(field => !IsIgnored(field) && (!field.IsInitOnly || IsList(field.FieldType)))
            .Select(field => new Member(field.Name, field.GetValue, nullability.Create(field), RulesOf(field)));
        var properties = type.GetProperties(visible).Where(IsStored)
            .Select(property => new Member(property.Name, property.GetValue, nullability.Create(property), RulesOf(property)));
        return [.. fields, .. properties];
    }

    static bool IsStored(PropertyInfo property) =>
        !IsIgnored(property) && property.GetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0
        && (property.SetMethod is { IsPublic: true } || IsList(property.PropertyType));

    static bool IsList(Type type) => !type.IsArray && typeof(IList).IsAssignableFrom(type);

    static bool IsIgnored(MemberInfo member) => member.IsDefined(typeof(XmlIgnoreAttribute));

    static ValidationAttribute[] RulesOf(MemberInfo member) => [.. member.GetCustomAttributes<ValidationAttribute>()];

    sealed record Member(string Name, Func<object, object?> Get, NullabilityInfo Nullability, ValidationAttribute[] Rules);
}
