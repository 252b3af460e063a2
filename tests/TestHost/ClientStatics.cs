using System.Reflection;

namespace Yorunami.TestHost;

/// <summary>
/// Puts every static of the client, and whatever it holds, back to what it was when the process began. For small tests,
/// which can't afford a <see cref="GameContext"/> each. Statics are found by reflection, so a new one needs no entry here.
/// </summary>
public sealed class ClientStatics
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Assembly Client = typeof(ClientProgram).Assembly;
    private static ClientStatics? untouched;

    private readonly List<Action> restorations = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);

    private ClientStatics()
    {
        foreach (var field in ClosedTypes().SelectMany(type => type.GetFields(Declared | BindingFlags.Static)))
            if (!field.IsLiteral) Remember(field, holder: null);
    }

    /// <summary>Must come before anything uses the client.</summary>
    public static void TakeNote() => untouched = new ClientStatics();

    public static void Reset() => untouched!.restorations.ForEach(restore => restore());

    /// <summary>A generic class has statics for each argument: what a subclass gives it, or its constraint allows.</summary>
    private static IEnumerable<Type> ClosedTypes()
    {
        var written = Client.GetTypes().Where(type => !type.FullName!.Contains('<')).ToLookup(type => type.IsGenericType);
        var constrained =
            from generic in written[true]
            where generic.GetGenericArguments().Length == 1
            let constraint = generic.GetGenericArguments()[0].BaseType!
            where constraint.Assembly == Client && !constraint.IsGenericType
            from argument in written[false]
            where argument.IsSubclassOf(constraint) && !argument.IsAbstract
            select generic.MakeGenericType(argument);
        return written[false].SelectMany(Lineage).Concat(constrained).Where(type => type.Assembly == Client).Distinct();
    }

    private static IEnumerable<Type> Lineage(Type? type) => type is null ? [] : Lineage(type.BaseType).Append(type);

    private static bool HoldsState(Type type) =>
        !type.IsValueType && (type.Assembly == Client || type.Namespace == typeof(List<>).Namespace);

    private void Remember(FieldInfo field, object? holder)
    {
        var value = field.GetValue(holder);
        if (!field.IsInitOnly) restorations.Add(() => field.SetValue(holder, value));
        RememberInside(value);
    }

    private void RememberInside(object? value)
    {
        if (value is null or Delegate || !seen.Add(value)) return;
        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            restorations.Add(() => Array.Copy(copy, array, copy.Length));
            foreach (var item in copy) RememberInside(item);
        }
        else if (HoldsState(value.GetType()))
        {
            foreach (var field in Lineage(value.GetType()).SelectMany(type => type.GetFields(Declared | BindingFlags.Instance)))
                Remember(field, value);
        }
    }
}
