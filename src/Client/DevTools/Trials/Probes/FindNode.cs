namespace Yorunami.Client;

/// <summary>Logs the path by which its object is found from the top-level one.</summary>
public sealed class FindNode : Component
{
    /// <summary>A top-level object gives its own name.</summary>
    public static string GetTransformPath(SceneObject thing) =>
        thing.Parent is { Parent: not null } parent ? $"{GetTransformPath(parent)}/{thing.Name}" : thing.Name;

    protected override void OnStarted() => EngineLog.Error(GetTransformPath(Owner));
}
