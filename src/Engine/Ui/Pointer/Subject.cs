namespace Yorunami.Engine;

/// <summary>Whom or what the controls of a tree are about. With another subject they have only just come.</summary>
public sealed class Subject : Component
{
    internal object? Key { get; private set; }

    public static void Set(SceneObject tree, object? key) => tree.GetOrAdd<Subject>().Key = key;
}
