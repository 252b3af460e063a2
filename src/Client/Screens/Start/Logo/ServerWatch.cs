namespace Yorunami.Client;

/// <summary>
/// Shows a note while the game waits for the server to say whether it is under maintenance. Before that, the start can't go on.
/// </summary>
public sealed class ServerWatch : Component
{
    [Wired] public SceneObject note = null!;

    protected override void OnFrame() => note.SetActive(MaintenanceDocument.IsAwaited);
}
