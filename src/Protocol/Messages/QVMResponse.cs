using System.Text.Json.Serialization;

namespace Yorunami.Protocol;

/// <summary>The envelope of a reply or a push.</summary>
public sealed class QVMResponse
{
    /// <summary>
    /// The code that tells whether the request could be read; "000" if so. The request's own result stands in the model.
    /// </summary>
    public string Code { get; init; } = ApiInfoCode.SUCCESS;

    /// <summary>The server's time in Unix milliseconds.</summary>
    public long ServerTime { get; init; }

    public QVMDataType DataType { get; init; } = QVMDataType.TEXT;

    /// <summary>The content of the reply or push: JSON as text.</summary>
    public string? Model { get; init; }

    /// <summary>What the client tells the player if <see cref="Code"/> isn't "000".</summary>
    public string? Exp { get; init; }

    /// <summary>The received text. It may hold credentials: never log it.</summary>
    [JsonIgnore]
    public string Source { get; private set; } = "";

    /// <exception cref="WireException">The text is no reply.</exception>
    public static QVMResponse Parse(string text)
    {
        var response = WireJson.ReadEnvelope<QVMResponse>(text);
        response.Source = text;
        return response;
    }

    public string ToJson() => WireJson.WriteEnvelope(this);
}
