/*
 * Copies a tree in two passes over a draft, starting in Of. Mirror first builds all objects and
 * components and notes the twin of each original. Only then does Fill copy the member values, so a
 * reference to a part that comes later in the tree also finds its twin. Wake comes last, so
 * OnCreated sees the filled values.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>
/// Copies a live tree of objects. Only what a template could have set is copied: public members and bound handlers. A component
/// can copy more by itself.
/// </summary>
internal sealed class TreeCopy
{
    private static readonly ConcurrentDictionary<Type, Member[]> MembersByType = new();

    private readonly Dictionary<EngineObject, EngineObject> twins = [];
    private readonly List<(Component Original, Component Copy)> components = [];

    public static SceneObject Of(SceneObject original, SceneObject? parent)
    {
        var copying = new TreeCopy();

        // This is a snapshot from before the copy exists, since the copy itself may become a child of the original.
        var children = original.Children;

        // Whoever looks for a copy by its path expects this ending.
        var root = SceneObject.Draft(original.Name + "(Clone)", parent);
        copying.Mirror(original, root, children);
        foreach (var (from, to) in copying.components) copying.Fill(from, to);
        return root.Wake();
    }

    private void Mirror(SceneObject original, SceneObject copy, IEnumerable<SceneObject> children)
    {
        twins[original] = copy;
        twins[original.Transform] = copy.Transform;
        copy.Layer = original.Layer;
        copy.SetActive(original.ActiveSelf);
        copy.Transform.CopyFrom(original.Transform);
        foreach (var component in original.Components)
        {
            var twin = copy.Add(component.GetType());
            twins[component] = twin;
            components.Add((component, twin));
        }
        // An object made below a draft is a draft too, so adding components to it calls no hooks
        // yet.
        foreach (var child in children) Mirror(child, new SceneObject(child.Name, copy), child.Children);
    }

    private void Fill(Component original, Component copy)
    {
        foreach (var member in MembersByType.GetOrAdd(original.GetType(), MembersOf))
        {
            var value = member.Get(original);
            // The copy keeps what its own constructor put here, so it doesn't share callbacks or
            // running work with the original.
            if (value is Delegate or Tween or Routine) continue;

            // The copy keeps its own signal and takes over only the handlers, with targets inside
            // the tree redirected to their twins.
            if (value is SignalBase signal)
                ((SignalBase)member.Get(copy)!).CopyHandlers(signal, target => (Component)Twin(target)!);
            else
                member.Set?.Invoke(copy, Twin(value));
        }

        copy.CopyStateFrom(original);
    }

    /// <summary>
    /// Objects outside the tree map to themselves. Arrays and plain lists are duplicated, so that
    /// original and copy don't share one: [child, outsider] becomes [twin of child, outsider].
    /// Nested ones are handled by recursion, and other values are passed on as they are.
    /// </summary>
    private object? Twin(object? value)
    {
        if (value is EngineObject thing) return twins.GetValueOrDefault(thing, thing);
        if (value is not IList list) return value;

        IList twin;
        if (list is Array array) twin = (Array)array.Clone();
        else if (IsPlainList(list.GetType())) twin = (IList)Activator.CreateInstance(list.GetType(), list)!;
        else return value;

        for (var i = 0; i < list.Count; i++) twin[i] = Twin(list[i]);
        return twin;
    }

    private static bool IsPlainList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    private static Member[] MembersOf(Type type)
    {
        var members = new List<Member>();
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            members.Add(new Member(field.GetValue, field.IsInitOnly ? null : field.SetValue));

        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (!property.CanRead || property.GetIndexParameters().Length > 0) continue;

            // Only a public setter counts. A signal is kept even without one, since Fill changes
            // its handlers and never replaces it.
            var isSettable = property.GetSetMethod() is not null;
            var isSignal = property.PropertyType.IsAssignableTo(typeof(SignalBase));
            if (isSettable || isSignal) members.Add(new Member(property.GetValue, isSettable ? property.SetValue : null));
        }

        return [.. members];
    }

    private sealed record Member(Func<object, object?> Get, Action<object, object?>? Set);
}
