using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A reward: a kind of resource, the id of the thing within that kind, and an amount.</summary>
public class AwardData
{
    public AwardData()
    {
    }

    public AwardData(JsonObject data) => GameUtilTool.Decode(this, data);

    public int mResourceTypeId { get; init; }
    public int mId { get; init; }
    public int amount { get; init; }

    /// <summary>Reads rewards from a text such as "10-101-1|63-0-500".</summary>
    public static List<AwardData> GetDatasFromStr(string text) =>
    [
        .. text.Split('|').Select(award => new CompactText(award, '-')).Select(parts => new AwardData
        {
            mResourceTypeId = parts[0].ToInt(),
            mId = parts[1].ToInt(),
            amount = parts[2].ToInt(),
        }),
    ];
}
