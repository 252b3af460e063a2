using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A reward for clearing a quest for the first time.</summary>
public sealed record FirstClearData(int type, int mId, int num, int isRare)
{
    public static FirstClearData Decode(JsonObject data)
    {
        data.RequireKeys("type", "mId", "num", "isRare");
        return new(data.Int("type", 0), data.Int("mId", 0), data.Int("num", 0), data.Int("isRare", 0));
    }
}
