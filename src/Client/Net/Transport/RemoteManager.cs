namespace Yorunami.Client;

/// <summary>The four connections: none until first opened, and a new object at every opening.</summary>
public static class RemoteManager
{
    public static Remoter? MainRemoter { get; internal set; }
    public static Remoter? ChatRemoter { get; internal set; }
    public static Remoter? PVPRemoter { get; internal set; }
    public static Remoter? GetServiceIpRemoter { get; internal set; }

    /// <summary>Those that stay open while the player plays.</summary>
    internal static IEnumerable<Remoter> Lasting => new[] { MainRemoter, ChatRemoter, PVPRemoter }.OfType<Remoter>();
}
