/*
 * Pairs each label with an address that is looked up once, when GetInstance first builds the
 * object. Ip stays empty until ChooseIp has run.
 */
namespace Yorunami.Client;

/// <summary>The addresses of the developers' servers, from which one chooses by a label.</summary>
[Unused("The game's settings say which server it uses")]
public sealed class ServerIpConfig
{
    private const string Japan = "日本サーバー";

    private static readonly PerHost<ServerIpConfig?> Kept = new();

    public Dictionary<string, string> ServerConfig { get; } = new()
    {
        [Japan] = AddressOf(DevEnvironment.Dev_JP),
        ["中国Kelvoサーバー"] = AddressOf(DevEnvironment.Dev_CH),
        ["中国Drassenサーバー"] = AddressOf(DevEnvironment.Dev_CH_CST),
    };

    public string Ip { get; private set; } = "";

    public static ServerIpConfig GetInstance() => Kept.Value ??= new ServerIpConfig();

    /// <summary>
    /// A label that isn't in the table gives the address under the Japanese label.
    /// </summary>
    public void ChooseIp(string label) => Ip = ServerConfig.GetValueOrDefault(label) ?? ServerConfig[Japan];

    /// <summary>
    /// The name of the enum member, such as "Dev_JP", is the key. The built-in configuration serves
    /// if the host provides none.
    /// </summary>
    private static string AddressOf(DevEnvironment environment) =>
        (Host.Provided<ServiceConfiguration>() ?? ServiceConfiguration.BuiltIn).AddressesOf($"{environment}").Main.ip;
}
