namespace Yorunami.Client;

/// <summary>The four connections: none until first opened, and a new object at every opening.</summary>
public static class RemoteManager
{
    private static readonly PerHost<Remoter?> Main = new();
    private static readonly PerHost<Remoter?> Chat = new();
    private static readonly PerHost<Remoter?> Pvp = new();
    private static readonly PerHost<Remoter?> ServiceIp = new();

    public static ref Remoter? MainRemoter => ref Main.Value;
    public static ref Remoter? ChatRemoter => ref Chat.Value;
    public static ref Remoter? PVPRemoter => ref Pvp.Value;
    public static ref Remoter? GetServiceIpRemoter => ref ServiceIp.Value;

    /// <summary>Those that stay open while the player plays.</summary>
    internal static IEnumerable<Remoter> Lasting => new[] { MainRemoter, ChatRemoter, PVPRemoter }.OfType<Remoter>();
}
