using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The result of a finished week of the camps: the points of both, and what the player gets.</summary>
public sealed class PVPRedWhiteRewardData : SysRedwhiteData
{
    /// <summary>The player's camp: 0 red, 1 white.</summary>
    public int redWhite { get; set; }

    /// <summary>How many medals the player gets.</summary>
    public int rewardCount { get; set; }

    public override void ReadData(JsonObject data)
    {
        base.ReadData(data);
        redWhite = data.IntOrKept("redWhite", redWhite);
        rewardCount = data.IntOrKept("rewardCount", rewardCount);
    }
}
