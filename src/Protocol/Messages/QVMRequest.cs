using System.Security.Cryptography;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Yorunami.Protocol;

public sealed class QVMRequest
{
    private const int HalfIdLength = 32;
    private const string Json = "json";
    private const string Des = "des";

    /// <summary>
    /// The request's own id. It stays the same when the request is sent again, so that the server repeats its reply instead of
    /// acting twice.
    /// </summary>
    public string Id { get; set; } = NewId();

    /// <summary>Part of the format, but read by nobody.</summary>
    public bool EnableKeepAlive { get; set; } = true;

    public QVMDataType DataType { get; set; } = QVMDataType.TEXT;
    public string Version { get; set; } = "";
    public QVMMode Mode { get; set; } = QVMMode.RELEASE;

    /// <summary>The name of the client's operating system.</summary>
    public string Client { get; set; } = "";

    /// <summary>Read by nobody, like <see cref="EnableKeepAlive"/>.</summary>
    public long Expire { get; set; }

    public string Path { get; set; } = "";
    public string ReqFormat => Json;
    public string ResFormat => Json;
    public string ReqEcr => Des;
    public string ResEcr => Des;
    public JsonObject Parameters { get; init; } = [];

    /// <summary>
    /// The first half of the id, by which the server knows whose request it is; null when the id has no such half. It works like
    /// a password: never log it.
    /// </summary>
    [JsonIgnore]
    public string? Mark => Id.Length == 2 * HalfIdLength ? Id[..HalfIdLength] : null;

    /// <summary>
    /// Makes the mark that a client uses from its start to its end. The login on the main connection ties it to the player, and
    /// so the chat and PVP connections need no login.
    /// </summary>
    public static string NewMark() => RandomNumberGenerator.GetHexString(HalfIdLength, lowercase: true);

    public static string NewId(string mark = "") => mark + Guid.NewGuid().ToString("N");

    /// <exception cref="WireException">The text is no request.</exception>
    public static QVMRequest Parse(string text) => WireJson.ReadEnvelope<QVMRequest>(text);

    public string ToJson() => WireJson.WriteEnvelope(this);
}
