using System.Text.Json.Nodes;

namespace Yorunami.Client;

// This part reads the standing: the points and the place of the guild, and the points and the claimed rewards of the player.
public sealed partial class RaidEventManager
{
    private static readonly TimeSpan LastDay = TimeSpan.FromDays(1);

    public int ClaimablePointRewards => PointRewards.Count(reward => reward.pt <= personalPt && !IsClaimed(reward));

    /// <summary>The rewards for bosses and those for points. They lapse when the event ends.</summary>
    public int UncollectedRewards => awardCount + ClaimablePointRewards;

    public bool IsLastDay => SurTime > 0 && SurTime <= LastDay.TotalMilliseconds;

    public void ReadStanding(JsonObject standing)
    {
        // If the guild has no place, or the player has claimed no rewards, the server leaves these out.
        societyRanking = RaidPlace.None;
        personalPtRewardIdList = [];

        // This sets each property that has the name of an entry.
        GameUtilTool.Decode(this, standing);
        if (standing["personalPtRewardIds"] is { } claimed)
            personalPtRewardIdList = [.. claimed.AsText().Split(',').Select(id => id.ToInt())];

        // The guild's entry is an object that the server sends as a text.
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

    /// <summary>
    /// Takes over points and places that the server has sent because another member of the guild has changed them.
    /// </summary>
    public void FollowStanding(JsonObject standing)
    {
        ReadStanding(standing);
        EngineEventManager.Post(EngineEventType.RAID_NEW_STANDING);
    }
}
