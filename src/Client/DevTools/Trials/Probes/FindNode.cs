namespace Yorunami.Client;

/// <summary>Logs the path that leads to its object from the top of the scene.</summary>
public sealed class FindNode : Component
{
    /// <summary>
    /// The names on the way to an object, such as "panel/list/row", without that of the top-level object. For a top-level
    /// object, it is its own name.
    /// </summary>
    public static string GetTransformPath(SceneObject thing) =>
        thing.Parent is { Parent: not null } parent ? $"{GetTransformPath(parent)}/{thing.Name}" : thing.Name;

    protected override void OnStarted() => EngineLog.Error(GetTransformPath(Owner));
}
