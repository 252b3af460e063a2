using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A take-over code and its password, with which the player can move the account to another device.</summary>
public sealed class ChangeMobileRecordData
{
    public string leadCode { get; private set; } = "";
    public string leadPass { get; private set; } = "";
    public long leadEffectiveTime { get; private set; }

    public ChangeMobileRecordData Decode(JsonObject record)
    {
        leadCode = record.Text("leadCode");
        leadPass = record.Text("leadPass");
        leadEffectiveTime = record.Long("leadEffectiveTime");
        return this;
    }
}
