namespace Yorunami.Client;

/// <summary>
/// The four connections to the server. Each is null until it is opened for the first time, and gets a new object whenever it is
/// opened again.
/// </summary>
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

    /// <summary>The connections that stay open while the player plays.</summary>
    internal static IEnumerable<Remoter> Lasting => new[] { MainRemoter, ChatRemoter, PVPRemoter }.OfType<Remoter>();
}
