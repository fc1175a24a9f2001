using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Grimhold.Engine;

/// <summary>A public field or property that a template can set.</summary>
sealed class Member
{
    static readonly NullabilityInfoContext nullability = new();

    readonly FieldInfo? asField;
    readonly PropertyInfo? asProperty;

    public Member(MemberInfo info)
    {
        Info = info;
        asField = info as FieldInfo;
        asProperty = info as PropertyInfo;
        Type = asField?.FieldType ?? asProperty!.PropertyType;
        IsReference = RefersTo(Type);
        if (Type.IsArray) ItemType = Type.GetElementType();
        else if (Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>)) ItemType = Type.GetGenericArguments()[0];
        else ItemType = null;
        if (ItemType != null && !RefersTo(ItemType) && !ItemType.IsDefined(typeof(CopiedAttribute))) ItemType = null;
        IsPart = Type.IsDefined(typeof(CopiedAttribute)) && !IsSignal;
        Names = info.GetCustomAttribute<NamesAttribute>(true)?.Kind;
        IsRunTimeState = info.IsDefined(typeof(NotCopiedAttribute), true);
    }

    static bool RefersTo(Type type) =>
        type == typeof(Node) || type.IsSubclassOf(typeof(Component)) || type.IsInterface && !typeof(IEnumerable).IsAssignableFrom(type);

    public MemberInfo Info { get; }
    public string Name => Info.Name;
    public Type Type { get; }

    /// <summary>Whether the member holds a node, a component, or something that components are.</summary>
    public bool IsReference { get; }

    /// <summary>The type of what a list of nodes, components or parts holds; none for other members.</summary>
    public Type? ItemType { get; }

    /// <summary>Whether the member holds a plain class whose own fields are filled from the tree.</summary>
    public bool IsPart { get; }
    public bool IsSignal => typeof(ISignal).IsAssignableFrom(Type);
    public bool IsRunTimeState { get; }

    /// <summary>The kind of thing that the member's text names, for the content check.</summary>
    public string? Names { get; }

    /// <summary>Tells whether a template may leave the member empty, which its type says: "public Label? lblType".</summary>
    public bool IsOptional
    {
        get
        {
            lock (nullability)
                return (asField != null ? nullability.Create(asField) : nullability.Create(asProperty!)).WriteState
                    == NullabilityState.Nullable;
        }
    }

    public object? Get(object on) => asField != null ? asField.GetValue(on) : asProperty!.GetValue(on);

    public void Set(object on, object? value)
    {
        if (asField != null) asField.SetValue(on, value);
        else asProperty!.SetValue(on, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}

/// <summary>The members of a class that templates can set, by name.</summary>
sealed class Members
{
    static readonly ConcurrentDictionary<Type, Members> known = new();
    readonly Dictionary<string, Member> byName = [];

    public readonly List<Member> ToFill = [];

    Members(Type type)
    {
        for (var at = type; at != null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
            foreach (var info in at.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
            {
                if (info is not FieldInfo { IsInitOnly: false } && info is not PropertyInfo { SetMethod.IsPublic: true }) continue;
                if (info is PropertyInfo p && p.GetIndexParameters().Length > 0) continue;
                var member = new Member(info);
                if (!byName.TryAdd(info.Name, member)) continue;
                if ((member.IsReference || member.ItemType != null || member.IsPart) && !member.IsRunTimeState) ToFill.Add(member);
            }
    }

    public static Members Of(Type type) => known.GetOrAdd(type, t => new(t));

    public IEnumerable<string> Names => byName.Keys;

    /// <summary>
    /// Finds a member that is called exactly so, or with the other case of its first letter; "click" also finds the signal "Clicked".
    /// </summary>
    public Member? Find(string name)
    {
        if (byName.TryGetValue(name, out var exact)) return exact;
        var other = (char.IsLower(name[0]) ? char.ToUpperInvariant(name[0]) : char.ToLowerInvariant(name[0])) + name[1..];
        if (byName.TryGetValue(other, out var found)) return found;
        return byName.TryGetValue(other + "ed", out var signal) && signal.IsSignal ? signal : null;
    }
}
