/*
 * Checks the master's rights in the guild that GuildTest sets up, with Sora as master, Umi as
 * member and Kaze outside. Requests go through Ask, and their effects are read from reply codes,
 * from pushes to players who are connected and from the news kept for them. Several tests depend
 * on when the news is read or deleted, so the order of those calls matters.
 */
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>What a guild's master may do: expel members, hand the guild over, and disband it.</summary>
public sealed class GuildLeadershipTests : GuildTest
{
    [Theory]
    [InlineData(ApiPaths.GUILD_EDIT_GUILD_INFO)]
    [InlineData(ApiPaths.GUILD_DISBAND_GUILD)]
    [InlineData(ApiPaths.GUILD_SEARCH_APPLYING_MEMBER_GUILD)]
    [InlineData(ApiPaths.GUILD_MASTER_AGREE)]
    [InlineData(ApiPaths.GUILD_MASTER_REFUSE)]
    [InlineData(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER)]
    [InlineData(ApiPaths.GUILD_APPOINT_OTHER_MASTER)]
    public void OnlyTheMasterRulesAndOnlyUntilDisbanding(string path)
    {
        // With an application waiting, agreeing and refusing have something to act on, so that the
        // missing right is what stops them.
        Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD);
        Assert.Equal((NotMaster, NotMaster), (Ask(Umi, path, Kaze).Code, Ask(Kaze, path, Umi).Code));
        var inSorasName = new { playerId = Sora.PlayerId, masterPlayerId = Sora.PlayerId, societyId = Id };
        // Umi sends Sora's id as her own, which is refused with a code of its own before any
        // question of mastership.
        Assert.Equal(NotAllowed, Umi.Ask(path, inSorasName).Code);

        Ask(Sora, ApiPaths.GUILD_DISBAND_GUILD);

        Assert.Equal(GuildDisbanding, Ask(Sora, path, Umi).Code);
        // Neither Umi's expulsion nor Kaze's acceptance went through.
        Assert.Equal([Sora.PlayerId, Umi.PlayerId], Members());
    }

    [Theory]
    [InlineData(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER)]
    [InlineData(ApiPaths.GUILD_APPOINT_OTHER_MASTER)]
    public void AMasterDealsOnlyWithTheOtherMembers(string path)
    {
        Found(Kaze, "夜の風");

        // Kaze is in a guild, but in another one, and Sora names herself.
        Assert.Equal((NotInGuild, BadRequest), (Ask(Sora, path, Kaze).Code, Ask(Sora, path, Sora).Code));
    }

    [Fact]
    public void WhoIsExpelledIsToldAndNeedNotWait()
    {
        Assert.Equal(1, (int)Ask(Sora, ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, Umi).Update["society"]!["memberCount"]!);

        Assert.Equal([HasLeft], PushesOf(Umi));
        Assert.Equal(0, (int)NextReply(Umi).Player["societyId"]!);
        Assert.Equal([GuildNewsKind.Expelled], NewsOf(Umi));
        // Someone who leaves of their own accord must wait ten minutes before founding; Umi, who
        // was expelled, founds at once.
        Assert.Equal(SUCCESS, Found(Umi, "夜の海").Code);

        // If the news were told now, the client would forget its new guild.
        Assert.Empty(NewsOf(Umi));
    }

    [Fact]
    public void HandingOverTurnsTheRightsAroundAndItsNewsOutlivesAnEarlierReading()
    {
        Assert.Empty(NewsOf(Umi));

        Assert.Equal("ウミ", (string)Ask(Sora, ApiPaths.GUILD_APPOINT_OTHER_MASTER, Umi).Answer["president"]!["name"]!);

        // Umi deletes the news as of her last reading, which was empty. The appointment came after
        // it and must remain.
        Umi.Ask(ApiPaths.GUILD_DELETE_DYNAMIC_MESSAGE);
        Assert.Equal([GuildNewsKind.Appointed], NewsOf(Umi));
        // The roles are reversed: Umi, as master, may not leave now, and Sora may.
        Assert.Equal(IsGuildMaster, Ask(Umi, ApiPaths.GUILD_EXIT_GUILD).Code);
        Assert.Equal(SUCCESS, Ask(Sora, ApiPaths.GUILD_EXIT_GUILD).Code);
    }

    [Fact]
    public void WhoHandsTheGuildBackIsNoLongerToldOfHavingGotIt()
    {
        Ask(Sora, ApiPaths.GUILD_APPOINT_OTHER_MASTER, Umi);
        Ask(Umi, ApiPaths.GUILD_APPOINT_OTHER_MASTER, Sora);

        // The second appointment takes back Umi's unread news of the first.
        Assert.Empty(NewsOf(Umi));
        Assert.Equal([GuildNewsKind.Appointed], NewsOf(Sora));
    }

    [Fact]
    public void DisbandingTakesTenMinutesAndFreesTheName()
    {
        Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD);

        Ask(Sora, ApiPaths.GUILD_DISBAND_GUILD);

        Umi.Collect();
        // The time is in milliseconds. Ten minutes are 600,000, and up to 999 may be missing, as
        // when a time is cut to whole seconds.
        Assert.InRange((long)Umi.News["society"]!["disbandTime"]! - Now, 599_001, 600_000);
        Assert.Equal([GuildNewsKind.Disbanding], NewsOf(Umi));
        // Disbanding answers the applications that are still open with a refusal.
        Assert.Equal([GuildNewsKind.Refused], NewsOf(Kaze));
        Assert.Equal(GuildDisbanding, Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD).Code);
        Assert.Empty(Names(Kaze.Ask(ApiPaths.GUILD_RECOMMEND_GUILD).Answer["societyList"]));

        Server.Now += TimeSpan.FromMinutes(10);

        Assert.Equal([HasLeft, HasLeft], PushesOf(Sora).Concat(PushesOf(Umi)));
        Assert.Equal([GuildNewsKind.Disbanded], NewsOf(Umi));
        Assert.Equal(NoSuchGuild, Ask(Umi, ApiPaths.GUILD_DETAIL).Code);
        // Umi may found at once, under the very name of the ended guild, and gets a new id.
        Assert.NotEqual(Id, (int)Found(Umi, "夜の波").Player["societyId"]!);
    }
}
