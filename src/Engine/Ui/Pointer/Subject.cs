namespace Yorunami.Engine;

/// <summary>
/// Tells whom or what the controls below an object are about. When that changes, a press has to wait until the player can have
/// seen it, as if the controls had only just come up.
/// </summary>
public sealed class Subject : Component
{
    internal object? Key { get; private set; }

    public static void Set(SceneObject tree, object? key) => tree.GetOrAdd<Subject>().Key = key;
}
