using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Protocol;

/// <summary>
/// The addresses, keys and switches that client and server share. Unless the settings name another file, they come from the
/// built-in service.json, whose addresses are on this machine.
/// </summary>
public sealed record ServiceConfiguration
{
    private const string ProductionName = "Pro";

    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true };

    public static ServiceConfiguration BuiltIn { get; } = ReadBuiltIn();

    public required CommonSettings Common { get; init; }
    public required IReadOnlyDictionary<string, ServiceAddresses> Environments { get; init; }
    public Switches Switches { get; init; } = new();

    [JsonIgnore]
    public ServiceAddresses Production => Environments[ProductionName];

    /// <exception cref="JsonException">The document is no service configuration.</exception>
    public static ServiceConfiguration Read(Stream json)
    {
        var configuration = JsonSerializer.Deserialize<ServiceConfiguration>(json, Format);
        return configuration is not null && configuration.Environments.ContainsKey(ProductionName)
            ? configuration
            : throw new JsonException($"The environment \"{ProductionName}\" is missing.");
    }

    /// <summary>An environment that isn't listed has the servers of production.</summary>
    public ServiceAddresses AddressesOf(string environment) => Environments.GetValueOrDefault(environment, Production);

    public ServiceConfiguration MovedTo(int port) =>
        this with { Environments = Environments.ToDictionary(each => each.Key, each => each.Value.MovedTo(port)) };

    private static ServiceConfiguration ReadBuiltIn()
    {
        using var json = typeof(ServiceConfiguration).Assembly.GetManifestResourceStream("service.json")!;
        return Read(json);
    }
}
