using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A take-over code and its password, with which the player can move the account to another device.</summary>
public sealed class ChangeMobileRecordData
{
    public string leadCode { get; private set; } = "";
    public string leadPass { get; private set; } = "";

    /// <summary>Until when the code can be used, in milliseconds of the server's clock.</summary>
    public long leadEffectiveTime { get; private set; }

    public ChangeMobileRecordData Decode(JsonObject record)
    {
        leadCode = record.Text("leadCode");
        leadPass = record.Text("leadPass");
        leadEffectiveTime = record.Long("leadEffectiveTime");
        return this;
    }
}
