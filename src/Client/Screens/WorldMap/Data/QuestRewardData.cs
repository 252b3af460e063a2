/*
 * Holds three numbers that only Decode can set, from the JSON keys of the same names; until then
 * they are 0.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

[Unused("A quest's rewards come as treasure boxes")]
public sealed class QuestRewardData
{
    public int type { get; private set; }
    public int mId { get; private set; }
    public int num { get; private set; }

    public void Decode(JsonObject data)
    {
        type = data.Int("type");
        mId = data.Int("mId");
        num = data.Int("num");
    }
}
