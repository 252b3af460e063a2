namespace Yorunami.Server;

/// <summary>This run of the server. Fights are stamped with it: the next run calls off those that are still open.</summary>
internal sealed class ServerRun
{
    public Guid Id { get; } = Guid.NewGuid();
}
