namespace Yorunami.Client;

/// <summary>Shows a note while the server's word on maintenance is awaited, without which the start can't go on.</summary>
public sealed class ServerWatch : Component
{
    [Wired] public SceneObject note = null!;

    protected override void OnFrame() => note.SetActive(MaintenanceDocument.IsAwaited);
}
