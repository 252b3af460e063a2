using System.Collections.Concurrent;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>What the current host keeps alive, for finding what piles up.</summary>
public static class Census
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> SignalsByType = [];

    /// <summary>
    /// A line for every object, component, listener, tween and routine. Things of one kind and place read alike.
    /// </summary>
    public static List<string> Take()
    {
        var objects = Scenes.Roots.SelectMany(root => root.SelfAndDescendants()).ToList();
        var components = objects.SelectMany(thing => thing.Components).ToList();
        return
        [
            .. objects.Select(thing => $"an object below {thing.Parent?.Path ?? "the scene"}"),
            .. components.Select(component => $"{component}"),
            .. components.SelectMany(ListenersOf),
            .. Host.Service<TweenRunner>().Running.Select(tween => $"{tween}"),
            .. Host.Current.Routines.Running.Select(routine => $"a routine of {routine.Host}"),
        ];
    }

    private static IEnumerable<string> ListenersOf(Component component) => SignalsOf(component.GetType()).SelectMany(field =>
        Enumerable.Repeat(field, (field.GetValue(component) as SignalBase)?.ListenerCount ?? 0)
            .Select(_ => $"a listener of {field.Name.Split('>')[0].TrimStart('<')} of {component}"));

    private static FieldInfo[] SignalsOf(Type? type) => type is null ? []
        : SignalsByType.TryGetValue(type, out var known) ? known
        : SignalsByType[type] = [.. type.GetFields(Own).Where(IsSignal), .. SignalsOf(type.BaseType)];

    private static bool IsSignal(FieldInfo field) => field.FieldType.IsSubclassOf(typeof(SignalBase));
}
