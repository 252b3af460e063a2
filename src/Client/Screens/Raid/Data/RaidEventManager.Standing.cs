using System.Text.Json.Nodes;

namespace Yorunami.Client;

// The guild's points and place, the player's points, and the rewards for them.
public sealed partial class RaidEventManager
{
    private static readonly TimeSpan LastDay = TimeSpan.FromDays(1);

    /// <summary>How many rewards for the player's points can be claimed now.</summary>
    public int ClaimablePointRewards => PointRewards.Count(reward => reward.pt <= personalPt && !IsClaimed(reward));

    /// <summary>How many rewards the player hasn't collected. They lapse when the event ends.</summary>
    public int UncollectedRewards => awardCount + ClaimablePointRewards;

    public bool IsLastDay => SurTime > 0 && SurTime <= LastDay.TotalMilliseconds;

    /// <summary>Reads the standing from a reply or a message of the server.</summary>
    public void ReadStanding(JsonObject standing)
    {
        // A standing that doesn't name a place or claimed rewards has none.
        societyRanking = RaidPlace.None;
        personalPtRewardIdList = [];

        GameUtilTool.Decode(this, standing);
        if (standing["personalPtRewardIds"] is { } claimed)
            personalPtRewardIdList = [.. claimed.AsText().Split(',').Select(id => id.ToInt())];
        if (standing.TryGetPropertyValue("societyPt", out var guild))
            societyPt = guild is null ? null : GameUtilTool.Decode(new SocietyPt(), JsonNode.Parse(guild.AsText())!.AsObject());
    }

    /// <summary>
    /// Takes over the guild's place and points from the ranking. Another guild may have overtaken it since the last standing.
    /// </summary>
    public void FollowPlace(RaidEventRankData own)
    {
        if (own.rank == societyRanking && own.pt == guildPt) return;

        societyRanking = own.rank;
        guildPt = own.pt;
        EngineEventManager.Post(EngineEventType.RAID_NEW_STANDING);
    }

    /// <summary>Takes over a standing that the server has sent because another member of the guild has changed it.</summary>
    public void FollowStanding(JsonObject standing)
    {
        ReadStanding(standing);
        EngineEventManager.Post(EngineEventType.RAID_NEW_STANDING);
    }
}
