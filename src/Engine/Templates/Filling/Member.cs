using System.Collections.Concurrent;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>
/// A field or property of a component that a template can set. It is public or wired, or a property of the component's text
/// style.
/// </summary>
internal sealed class Member(string name, Type type, Func<object, object?> get, Action<object, object?> set)
{
    public const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> ByClass = new();

    // Worked out only when somebody asks, because that takes a while and is seldom needed.
    private Lazy<bool> isNullable = new(false);

    public string Name => name;
    public Type Type => type;
    public Func<object, object?> Get => get;

    /// <summary>Never called for a signal: templates bind handlers to it.</summary>
    public Action<object, object?> Set => set;
    public bool IsWired { get; private init; }
    public bool MayStayEmpty => isNullable.Value;
    public bool IsSignal => IsSignalType(type);

    public static Member? Of(Type owner, string name) => ByClass.GetOrAdd(owner, Collect).GetValueOrDefault(name);

    public static IEnumerable<Member> WiredOf(Type owner) =>
        ByClass.GetOrAdd(owner, Collect).Values.Where(member => member.IsWired);

    private static Dictionary<string, Member> Collect(Type owner)
    {
        var members = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
        for (var level = owner; level is not null; level = level.BaseType)
            foreach (var member in level.GetMembers(Declared).Select(From).OfType<Member>()) members.TryAdd(member.Name, member);
        if (members.Values.FirstOrDefault(member => member.Type == typeof(TextStyle)) is { } style)
        {
            foreach (var part in ByClass.GetOrAdd(typeof(TextStyle), Collect).Values)
                members.TryAdd(part.Name, PartOf(style, part));
        }

        return members;
    }

    private static Member? From(MemberInfo info)
    {
        var isWired = info.IsDefined(typeof(WiredAttribute));
        return info switch
        {
            FieldInfo field when isWired || IsOpen(field) =>
                new Member(field.Name, field.FieldType, field.GetValue, field.SetValue)
                {
                    IsWired = isWired, isNullable = new(() => IsNullable(new NullabilityInfoContext().Create(field))),
                },
            PropertyInfo property when isWired || IsOpen(property) =>
                new Member(property.Name, property.PropertyType, property.GetValue, property.SetValue)
                {
                    IsWired = isWired, isNullable = new(() => IsNullable(new NullabilityInfoContext().Create(property))),
                },
            _ => null,
        };
    }

    private static bool IsNullable(NullabilityInfo info) => info.WriteState == NullabilityState.Nullable;

    // Whether a template may set the field or, if it is a signal, bind handlers to it.
    private static bool IsOpen(FieldInfo field) => field.IsPublic && (!field.IsInitOnly || IsSignalType(field.FieldType));

    private static bool IsOpen(PropertyInfo property)
    {
        var accessor = IsSignalType(property.PropertyType) ? property.GetMethod : property.SetMethod;
        return accessor is { IsPublic: true } && property.GetIndexParameters() is [];
    }

    private static bool IsSignalType(Type type) => type.IsAssignableTo(typeof(SignalBase));

    // Many components share a text style. To change it for one component, the component gets a changed copy of the style.
    private static Member PartOf(Member style, Member part)
    {
        return new Member(part.Name, part.Type, owner => part.Get(style.Get(owner)!), SetOnCopy);

        void SetOnCopy(object owner, object? value)
        {
            var changed = (TextStyle)style.Get(owner)! with { };
            part.Set(changed, value);
            style.Set(owner, changed);
        }
    }
}
