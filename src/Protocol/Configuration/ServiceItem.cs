namespace Yorunami.Protocol;

/// <summary>The address of one of the four connections.</summary>
public sealed record ServiceItem
{
    public required string ip { get; set; }
    public required int port { get; set; }

    public override string ToString() => $"{ip}:{port}";
}
