namespace Yorunami.Protocol;

/// <summary>The address to which a client connects, such as that of the chat.</summary>
public sealed record ServiceItem
{
    public required string ip { get; set; }
    public required int port { get; set; }

    public override string ToString() => $"{ip}:{port}";
}
