/*
 * Says what a fight gave and how much of it, with 0 for each number that the reply leaves out.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed record RewardData(int mResourceTypeId, int mId, int amount)
{
    public static RewardData Read(JsonObject data) =>
        new(data.Int("mResourceTypeId", 0), data.Int("mId", 0), data.Int("amount", 0));
}
