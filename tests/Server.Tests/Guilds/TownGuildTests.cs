/*
 * Moves a pretend clock forward and checks how guilds led by townspeople react to a player called
 * Sora, and how homeless townspeople treat a guild that she founds. A test acts through Sora's
 * requests, adds a time span to Server.Now so that the townspeople's due steps happen, and then
 * reads the outcome from the server's Guilds or from the pushes Sora received. Reads of Guilds go
 * through Server.Do. The member counts include Sora while she belongs to the guild, which explains
 * the differences of one between guilds with and without her.
 */
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>The guilds that townspeople lead, and what they do in a player's guild.</summary>
public sealed class TownGuildTests : ServerTest
{
    /// <summary>
    /// Long enough for a townsperson to have dealt with something, yet short enough that slower
    /// events stay out of the way.
    /// </summary>
    private static readonly TimeSpan Reaction = TimeSpan.FromSeconds(40);

    /// <summary>
    /// Rank 8 is just what the first case of AMasterAnswersAnApplication is accepted with. Tests
    /// that need another rank change it themselves.
    /// </summary>
    public TownGuildTests() : base(Townspeople.Lively) => Change(player =>
    {
        player.Rank = 8;
        player.Gold = 50000;
    });

    private Guild? Own => Server.Do(() => Server.Get<Guilds>().GuildOf(Sora.PlayerId));

    /// <summary>
    /// Works only while Sora is in a guild, since Own is null otherwise.
    /// </summary>
    private IEnumerable<string> Applicants =>
        GuildTest.Names(Sora.Ask(ApiPaths.GUILD_SEARCH_APPLYING_MEMBER_GUILD, new { societyId = Own!.Id }).Answer["memberList"]);

    [Fact]
    public void EveryGuildStandsWithItsPeopleHoweverOftenTheServerStarts()
    {
        // Were guilds founded or filled a second time at a start, the member lists below would
        // differ from the plan.
        Server.Restart();
        LogInAgain();

        foreach (var plan in Server.Get<TownTables>().Guilds)
        {
            // The planned ids keep the order of Town.All while the actual ones are sorted, so the
            // comparison also relies on All being in ascending order of id.
            var planned = Server.Get<Town>().All.Where(who => who.HomeGuild == plan.Id).Select(who => who.Id);
            var guild = Named(plan.Name)!;
            Assert.Equal(planned, Server.Do(() => Server.Get<Guilds>().MemberIdsOf(guild.Id).Order()));
        }

        Assert.Equal(GuildFull, Apply("第三倉庫").Code);
    }

    [Theory]
    [InlineData("猫の集会", 8, true)]
    [InlineData("深夜ラジオ部", 29, false)]
    [InlineData("深夜ラジオ部", 30, true)]
    public void AMasterAnswersAnApplication(string guild, int rank, bool isAccepted)
    {
        Change(player => player.Rank = rank);
        Apply(guild);
        // The application alone changes nothing. The master's answer comes with the passing of
        // time.
        Assert.Null(Own);

        Server.Now += Reaction;

        Assert.Equal(isAccepted ? guild : null, Own?.Name);
        // Only a refusal leaves news: an accepted player finds an empty list. Ranks 29 and 30 lie
        // on either side of this guild's limit.
        var news = Sora.Ask(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE).Answer["societyDynamicMsgList"]!.AsArray();
        Assert.Equal(
            isAccepted ? [] : [GuildNewsKind.Refused], news.Select(each => (GuildNewsKind)(int)each!["messageType"]!));
    }

    [Fact]
    public void ATrialLastsFiveMinutesAndMayBeRepeated()
    {
        // The second round shows that nothing left over from the first trial bars another
        // application.
        for (var trial = 0; trial < 2; trial++)
        {
            Assert.Equal(SUCCESS, Apply("おためし軽音部").Code);
            // At 299 of the 300 seconds the player is still a member and has already been told
            // that one minute is left. The next second ends the trial.
            Server.Now += TimeSpan.FromSeconds(299);
            Assert.NotNull(Own);
            Assert.Contains(Sora.TakePushes(), push => $"{push["content"]}".Contains("あと一分"));
            Server.Now += TimeSpan.FromSeconds(1);
            Assert.Null(Own);
        }
    }

    [Fact]
    public void AGuildThatWasHandedOverAndDisbandedIsFoundedAgain()
    {
        Apply("全国早寝連合");
        Server.Now += TimeSpan.FromMinutes(1);
        // Kept from before the exclusion, as the member count to which the guild must return.
        var before = Own!;
        Assert.Equal(Sora.PlayerId, before.MasterId);
        Sora.Ask(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, new { societyId = before.Id, applyedId = IdOf("二度寝の達人") });
        Server.Now += TimeSpan.FromDays(1);
        // The place of the excluded member is filled again within a day, so the count is what it
        // was with Sora as master.
        Assert.Equal(before.MemberCount, Own!.MemberCount);

        Sora.Ask(ApiPaths.GUILD_DISBAND_GUILD, new { societyId = before.Id });
        Server.Now += TimeSpan.FromDays(1);

        var again = Named("全国早寝連合")!;
        // The guild that is founded again has a townsperson as master and lacks only Sora, hence
        // one member less than before.
        Assert.Equal((IdOf("九時に寝る"), before.MemberCount - 1), (again.MasterId, again.MemberCount));
    }

    [Fact]
    public void TheRainyDayClubComesAndGoesOnlyWhileSomebodyIsThere()
    {
        Apply("雨の日クラブ");
        Server.Now += TimeSpan.FromMinutes(10);
        var first = Own!;
        // After ten minutes the club is still there but already being disbanded. After twenty it
        // is gone, and Sora with it, which leaves her free to found a guild.
        Assert.True(first.IsDisbanding);
        Server.Now += TimeSpan.FromMinutes(10);
        Assert.Null(Own);

        // The club's name is free until it is founded again, and the player takes it.
        Found("雨の日クラブ");
        Server.Now += Reaction;
        // As Sora holds the plain name, the townspeople's club comes back with a 2 behind it.
        var second = Named("雨の日クラブ2")!;
        Assert.Equal(first.MemberCount - 1, second.MemberCount);

        // With Sora's connection closed nobody is there, so a whole day must leave the club just
        // as it was, though it would otherwise have gone after twenty minutes.
        Sora.Dispose();
        Server.Now += TimeSpan.FromDays(1);
        Assert.Equal(second, Named(second.Name));
    }

    [Fact]
    public void TheHomelessApplyToANewGuildAndOneThinksBetterOfIt()
    {
        Found("夜の波");

        Server.Now += TimeSpan.FromMinutes(7);
        // Applications trickle in: four after 7 minutes, six after 13. In between three people are
        // added and 片方の手袋 withdraws, so 4 + 3 - 1 = 6.
        Assert.Equal(["まめでんきゅう", "上ばき", "こたつの主", "片方の手袋"], Applicants);
        Server.Now += TimeSpan.FromMinutes(6);
        Assert.Equal(["まめでんきゅう", "上ばき", "こたつの主", "洗濯日和", "しおり紐", "星のおかわり"], Applicants);

        // A townsperson who is made master sees to those who wait.
        var heir = IdOf("まめでんきゅう");
        // The heir has to be a member before being appointed, so the application is accepted
        // first.
        Sora.Ask(ApiPaths.GUILD_MASTER_AGREE, new { masterPlayerId = Sora.PlayerId, societyId = Own!.Id, playerId = heir });
        Sora.Ask(ApiPaths.GUILD_APPOINT_OTHER_MASTER, new { societyId = Own.Id, appointedId = heir });
        Server.Now += Reaction;
        // Sora, the heir and the five remaining applicants, whom the new master has let in, make
        // 7.
        Assert.Equal(7, Own.MemberCount);
    }

    [Fact]
    public void ThoseWhoJoinAPersonsGuildGreetInWordsOfTheirOwn()
    {
        Found("夜の波");
        // The same 13 minutes after which the test above finds six applicants.
        Server.Now += TimeSpan.FromMinutes(13);
        var guild = Own!.Id;
        // Throws away what was pushed so far, so that only remarks made after the admissions are
        // counted.
        Sora.TakePushes();
        foreach (var playerId in Applicants.Select(IdOf))
            Sora.Ask(ApiPaths.GUILD_MASTER_AGREE, new { masterPlayerId = Sora.PlayerId, societyId = guild, playerId });
        Server.Now += TimeSpan.FromMinutes(5);

        var greetings = Server.Get<Talk>().Lines(TalkKind.Event, GuildRemark.Joined).Select(line => line.Text).ToList();
        // Other pushes may arrive as well, so only texts from the town's lines for joining count.
        // Six heard and six distinct means that no two newcomers said the same.
        var heard = Sora.TakePushes().Select(push => $"{push["content"]}").Where(greetings.Contains).ToList();
        Assert.Equal((6, 6), (heard.Count, heard.Distinct().Count()));
    }

    private Guild? Named(string name) => Server.Do(() => Server.Get<Guilds>().FindByName(name));

    /// <summary>
    /// The guild must exist at the time of the call, as its id is looked up by name.
    /// </summary>
    private Reply Apply(string guild) => Sora.Ask(ApiPaths.GUILD_APPLY_GUILD, new { societyId = Named(guild)!.Id });

    private void Found(string name) => Assert.Equal(SUCCESS, GuildTest.Found(Sora, name).Code);
}
