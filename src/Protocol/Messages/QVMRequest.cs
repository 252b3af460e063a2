using System.Text.Json.Nodes;

namespace Yorunami.Protocol;

/// <summary>The envelope of a request.</summary>
public sealed class QVMRequest
{
    private const string Json = "json";
    private const string Des = "des";

    /// <summary>Kept when a request is sent again, so that the server repeats its reply instead of acting twice.</summary>
    public string Id { get; set; } = NewId();

    public bool EnableKeepAlive { get; set; } = true;
    public QVMDataType DataType { get; set; } = QVMDataType.TEXT;
    public string Version { get; set; } = "";
    public QVMMode Mode { get; set; } = QVMMode.RELEASE;
    public string Client { get; set; } = "";
    public long Expire { get; set; }
    public string Path { get; set; } = "";
    public string ReqFormat => Json;
    public string ResFormat => Json;
    public string ReqEcr => Des;
    public string ResEcr => Des;
    public JsonObject Parameters { get; init; } = [];

    public static string NewId() => Guid.NewGuid().ToString("N");

    /// <exception cref="WireException">The text is no request.</exception>
    public static QVMRequest Parse(string text) => WireJson.ReadEnvelope<QVMRequest>(text);

    public string ToJson() => WireJson.WriteEnvelope(this);
}
