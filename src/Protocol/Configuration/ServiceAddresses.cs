using System.Text.Json.Serialization;

namespace Yorunami.Protocol;

/// <summary>Where the servers of one environment are.</summary>
public sealed record ServiceAddresses
{
    private const int PortCount = 5;

    /// <summary>The highest port that <see cref="MovedTo"/> can start from.</summary>
    public const int MaxFirstPort = ushort.MaxValue - PortCount + 1;

    /// <summary>The connection on which a client first asks for the address of <see cref="Main"/>.</summary>
    public required ServiceItem ServiceIp { get; init; }
    public required ServiceItem Main { get; init; }
    public required ServiceItem Chat { get; init; }
    public required ServiceItem Pvp { get; init; }
    public required string ResourcesUrlHead { get; init; }

    // The key says android, but is used on every system.
    [JsonPropertyName("android_maintainUrl")]
    public required string MaintainUrl { get; init; }

    /// <summary>The address of the list of debug players, who can play during maintenance.</summary>
    public required string DebugUserUrl { get; init; }

    /// <summary>The address to which the relative links in the tables are added.</summary>
    public required string WebViewUrl { get; init; }

    [JsonIgnore]
    public Uri ResourceServer => new(ResourcesUrlHead);

    [JsonIgnore]
    public IEnumerable<ServiceItem> Connections => [ServiceIp, Main, Chat, Pvp];

    [JsonIgnore]
    public IEnumerable<int> Ports => Connections.Select(item => item.port).Append(ResourceServer.Port).Distinct();

    /// <summary>The same servers with HTTP on <paramref name="port"/> and the four connections on the ports after it.</summary>
    public ServiceAddresses MovedTo(int port)
    {
        return new ServiceAddresses
        {
            ServiceIp = ServiceIp with { port = port + 1 },
            Main = Main with { port = port + 2 },
            Chat = Chat with { port = port + 3 },
            Pvp = Pvp with { port = port + 4 },
            ResourcesUrlHead = Moved(ResourcesUrlHead),
            MaintainUrl = Moved(MaintainUrl),
            DebugUserUrl = Moved(DebugUserUrl),
            WebViewUrl = Moved(WebViewUrl),
        };

        string Moved(string url) => new UriBuilder(url) { Port = port }.Uri.AbsoluteUri;
    }
}
