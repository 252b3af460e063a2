using System.Text.Json.Nodes;

namespace Yorunami.Client;

// The event's times, the points, and what they have earned.
public sealed partial class RaidEventManager
{
    private static readonly TimeSpan LastDay = TimeSpan.FromDays(1);

    /// <summary>The point rewards that have been reached and not been claimed.</summary>
    public int ClaimablePointRewards => PointRewards.Count(reward => reward.pt <= personalPt && !IsClaimed(reward));

    /// <summary>What lapses when the event ends.</summary>
    public int UncollectedRewards => awardCount + ClaimablePointRewards;

    public bool IsLastDay => SurTime > 0 && SurTime <= LastDay.TotalMilliseconds;

    public void ReadStanding(JsonObject standing)
    {
        (societyRanking, personalPtRewardIdList) = (RaidPlace.None, []);
        GameUtilTool.Decode(this, standing);
        if (standing["personalPtRewardIds"] is { } claimed)
            personalPtRewardIdList = [.. claimed.AsText().Split(',').Select(id => id.ToInt())];
        if (standing.TryGetPropertyValue("societyPt", out var guild))
            societyPt = guild is null ? null : GameUtilTool.Decode(new SocietyPt(), JsonNode.Parse(guild.AsText())!.AsObject());
    }

    /// <summary>The ranking tells the guild's place, which another guild may have taken since.</summary>
    public void FollowPlace(RaidEventRankData own)
    {
        if ((own.rank, own.pt) == (societyRanking, guildPt)) return;
        (societyRanking, guildPt) = (own.rank, own.pt);
        EngineEventManager.Post(EngineEventType.RAID_NEW_STANDING);
    }

    /// <summary>A mate has changed it.</summary>
    public void FollowStanding(JsonObject standing)
    {
        ReadStanding(standing);
        EngineEventManager.Post(EngineEventType.RAID_NEW_STANDING);
    }
}
