using System.Collections.Concurrent;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>Lists everything that the current host keeps alive. Tests compare two lists to find what piles up.</summary>
public static class Census
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> SignalsByType = [];

    /// <summary>
    /// Returns a line for every object, component, listener, tween and routine. Things of the same kind at the same place have
    /// the same line.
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
            .. Host.Current.Routines.Running.Select(routine => $"a routine of {routine.Component}"),
        ];
    }

    private static IEnumerable<string> ListenersOf(Component component)
    {
        foreach (var field in SignalsOf(component.GetType()))
        {
            if (field.GetValue(component) is not SignalBase signal) continue;

            // The compiler names the field of a property "<Clicked>k__BackingField".
            var name = field.Name.Split('>')[0].TrimStart('<');
            for (var i = 0; i < signal.ListenerCount; i++) yield return $"a listener of {name} of {component}";
        }
    }

    private static FieldInfo[] SignalsOf(Type? type)
    {
        if (type is null) return [];
        if (SignalsByType.TryGetValue(type, out var known)) return known;

        known = [.. type.GetFields(Own).Where(IsSignal), .. SignalsOf(type.BaseType)];
        SignalsByType[type] = known;
        return known;
    }

    private static bool IsSignal(FieldInfo field) => field.FieldType.IsSubclassOf(typeof(SignalBase));
}
