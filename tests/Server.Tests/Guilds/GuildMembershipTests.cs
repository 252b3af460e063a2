/*
 * Follows players into and out of guilds, starting from the guild that GuildTest sets up: Sora its
 * master, Umi a member, and Kaze grown up but without a guild. Requests about that guild go
 * through Ask, which fills in its id, while a request about another guild or a search calls the
 * client directly. The tests check the reply codes and also who hears of a change, by a push at
 * once or by news at a later login. Waiting times are passed by moving Server.Now.
 */
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>Founding a guild, finding one, joining it and leaving it.</summary>
public sealed class GuildMembershipTests : GuildTest
{
    [Fact]
    public void ALoginTellsOfTheGuildWithEveryKey()
    {
        var reply = LogInAgain();

        var guild = reply.Update["society"]!.AsObject();
        // Joining the keys into one text checks their order as well as their names, so a key that
        // is added, dropped or moved fails here.
        Assert.Equal(
            "societyId name icon leaderPlayerId createrPlayerId description publicInformation memberCount maxMember autoApprove "
            + "disbandTime status level mSocietyFlagId created members",
            string.Join(' ', guild.Select(pair => pair.Key)));
        var members = guild["members"]!.AsArray().Select(text => $"{text}".Split('^'));
        // A member is one text whose ten fields are parted by carets, with the name second.
        Assert.Equal([("ソラ", 10, "70"), ("ウミ", 10, "70")], members.Select(fields => (fields[1], fields.Length, fields[9])));
        // GrowUp gave 60,000 gold, and founding the guild took 50,000 of it.
        Assert.Equal((Id, 10000), ((int)reply.Player["societyId"]!, (int)reply.Player["gold"]!));
    }

    /// <summary>
    /// Each refused row differs from the accepted last one in a single argument, such as rank 7 for
    /// 8 or 49,999 gold for 50,000, so the code tells which check refused it.
    /// </summary>
    [Theory]
    [InlineData("夜の波", Prose, "GuildIcon01", 8, 50000, GuildNameTaken)]
    [InlineData(" 夜波 ", Prose, "GuildIcon01", 8, 50000, BadRequest)]
    [InlineData("\u3164\u3164\u3164", Prose, "GuildIcon01", 8, 50000, BadRequest)] // It shows nothing.
    [InlineData("夜^の^風", Prose, "GuildIcon01", 8, 50000, UnusableText)]
    [InlineData("夜の風", "九文字しかないです", "GuildIcon01", 8, 50000, BadRequest)]
    [InlineData("夜の風", Prose, "../icon", 8, 50000, BadRequest)]
    [InlineData("夜の風", Prose, "GuildIcon01", 7, 50000, NotNow)]
    [InlineData("夜の風", Prose, "GuildIcon01", 8, 49999, TooLittleGold)]
    [InlineData("夜の風", Prose, "GuildIcon01", 8, 50000, SUCCESS)]
    public void FoundingIsCheckedAndPaidOnlyWhenItSucceeds(string name, string text, string icon, int rank, int gold, string code)
    {
        Server.Change(Kaze.PlayerId, player =>
        {
            player.Rank = rank;
            player.Gold = gold;
        });

        Assert.Equal(code, Found(Kaze, name, text, icon).Code);

        // Founding takes all of the 50,000 gold, and a refusal leaves the amount as it was.
        Assert.Equal(code == SUCCESS ? 0 : gold, Server.Read(Kaze.PlayerId, player => player.Gold));
    }

    [Fact]
    public void AnApplicationWaitsUntilTheMasterAnswers()
    {
        Assert.Equal(Id, (int)Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD).Answer["applyingSociety"]!["societyId"]!);
        Assert.Equal(Id, (int)Ask(Kaze, ApiPaths.GUILD_GET_APPLYING_GUILD).Answer["society"]!["societyId"]!);
        Assert.Equal(["カゼ"], Names(Ask(Sora, ApiPaths.GUILD_SEARCH_APPLYING_MEMBER_GUILD).Answer["memberList"]));

        // Sora, Umi and now Kaze make three.
        Assert.Equal(3, (int)Accept(Sora, Kaze).Update["society"]!["memberCount"]!);

        Assert.Equal([HasJoined], PushesOf(Kaze));
        // The push has told Kaze already, so no news is kept for later.
        Assert.Empty(NewsOf(Kaze));
        Assert.Equal(1, Server.Read(Kaze.PlayerId, player => Merits.Total(player, Merit.GuildJoined)));
        // Cancelling after the acceptance changes nothing, but the reply names the guild's
        // president besides the code.
        var tooLate = Ask(Kaze, ApiPaths.GUILD_CANCLE_APPLY_GUILD);
        Assert.Equal((AlreadyInGuild, "ソラ"), (tooLate.Code, (string)tooLate.Answer["president"]!["name"]!));
        // The record of the president is one for other players and leaves out the gold.
        Assert.Null(tooLate.Answer["president"]!["gold"]);
    }

    [Fact]
    public void WhoIsThereHearsOfTheGuildAtOnceAndOneWhoWasAwayLater()
    {
        Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD);
        // The list of applicants reaches the master unasked, and again when it has become empty.
        Assert.Equal(["カゼ"], Heard(Sora, "societyApplicants"));
        Ask(Kaze, ApiPaths.GUILD_CANCLE_APPLY_GUILD);
        Assert.Empty(Heard(Sora, "societyApplicants"));

        Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD);
        // Kaze is away when the acceptance comes, so it has to wait as news for the next login.
        Kaze.Dispose();
        Accept(Sora, Kaze);
        Umi.TakePushes();
        Assert.Equal(3, (int)Umi.News["society"]!["memberCount"]!);
        // Ask sends a new public text with the edit, whose first line Umi is to hear without a
        // request.
        Ask(Sora, ApiPaths.GUILD_EDIT_GUILD_INFO);
        Umi.TakePushes();
        Assert.StartsWith("一行め", (string)Umi.News["society"]!["publicInformation"]!);
        // The fresh login comes first and tells of the news; the resumed one after it does not.
        Assert.Equal((1, 0), (NewsAtLogin(isResumed: false), NewsAtLogin(isResumed: true)));

        int NewsAtLogin(bool isResumed)
        {
            using var again = new BareClient(Server);
            return (int)again.LogIn(Kaze.PlayerId, Kaze.AccountCode, isResumed).Update["societyNews"]!;
        }

        static IEnumerable<string> Heard(BareClient client, string key)
        {
            // News is read after the pushes are taken, so that it holds what they brought.
            client.TakePushes();
            return Names(client.News[key]);
        }
    }

    [Theory]
    [InlineData("cancelled")]
    [InlineData("refused")]
    [InlineData("lapsed")]
    [InlineData("founded")]
    [InlineData("elsewhere")]
    public void AnApplicationThatHasEndedCannotBeAccepted(string how)
    {
        Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD);
        switch (how)
        {
            case "cancelled": Ask(Kaze, ApiPaths.GUILD_CANCLE_APPLY_GUILD); break;
            case "refused": Ask(Sora, ApiPaths.GUILD_MASTER_REFUSE, Kaze); break;
            // An application lapses after seven days without an answer.
            case "lapsed": Server.Now += TimeSpan.FromDays(7); break;
            case "founded": Found(Kaze, "夜の風"); break;
            default:
                var other = Join("ホシ");
                GrowUp(other);
                // Ask would send the id of Sora's guild, so this request names the other guild
                // itself. Applying there ends the first application.
                Kaze.Ask(ApiPaths.GUILD_APPLY_GUILD, new { societyId = (int)Found(other, "夜の星").Player["societyId"]! });
                break;
        }

        Assert.Equal(NoApplication, Accept(Sora, Kaze).Code);
        Assert.Empty(Names(Ask(Sora, ApiPaths.GUILD_SEARCH_APPLYING_MEMBER_GUILD).Answer["memberList"]));
        // Kaze is told when the master refuses. The other endings leave no news, not even the
        // lapse.
        Assert.Equal(how == "refused" ? [GuildNewsKind.Refused] : [], NewsOf(Kaze));
    }

    [Fact]
    public void AnOpenGuildTakesInAtOnceUntilItIsFull()
    {
        // Kaze must apply before the guild is opened, so that this application has to wait for
        // approval.
        Ask(Kaze, ApiPaths.GUILD_APPLY_GUILD);
        // Ask sends autoApprove as true unless told otherwise, which opens the guild to everybody.
        Ask(Sora, ApiPaths.GUILD_EDIT_GUILD_INFO);

        // ToList makes the 29 players join one after another here, before anything is checked.
        var replies = Enumerable.Range(0, 29).Select(number =>
        {
            var client = Join($"ひと{number}");
            GrowUp(client);
            return Ask(client, ApiPaths.GUILD_APPLY_GUILD);
        }).ToList();

        // Sora and Umi are in already, so 28 more fill the 30 places and the last one is turned
        // away.
        Assert.Equal([.. Enumerable.Repeat(SUCCESS, 28), GuildFull], replies.Select(reply => reply.Code));
        Assert.Equal(Id, (int)replies[0].Update["society"]!["societyId"]!);
        Assert.Equal(Sora.PlayerId, (int)replies[0].Answer["mainUnit"]!["playerId"]!);
        // Opening the guild did not take Kaze in, and the application still stands: the answer is
        // that the guild is full, not that there is no application.
        Assert.Equal(GuildFull, Accept(Sora, Kaze).Code);
    }

    [Fact]
    public void WhoWithdrawsWaitsTenMinutesAndAMasterStays()
    {
        Assert.Equal(IsGuildMaster, Ask(Sora, ApiPaths.GUILD_EXIT_GUILD).Code);
        // A member has to leave before founding, even with enough rank and gold.
        Assert.Equal(AlreadyInGuild, Found(Umi, "夜の海").Code);

        Assert.Equal(0, (int)Ask(Umi, ApiPaths.GUILD_EXIT_GUILD).Player["societyId"]!);

        Assert.Equal([HasLeft], PushesOf(Umi));
        Assert.Empty(NewsOf(Umi));
        Assert.Equal(NotInGuild, Ask(Umi, ApiPaths.GUILD_EXIT_GUILD).Code);
        // At 599 seconds both applying and founding are still refused; at 600 seconds the wait is
        // over.
        Server.Now += TimeSpan.FromSeconds(599);
        Assert.Equal(LeftGuildTooRecently, Ask(Umi, ApiPaths.GUILD_APPLY_GUILD).Code);
        Assert.Equal(LeftGuildTooRecently, Found(Umi, "夜の海").Code);
        Server.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(SUCCESS, Ask(Umi, ApiPaths.GUILD_APPLY_GUILD).Code);
    }

    /// <param name="mSocietyFlagId">The guild's style, or 1 for any.</param>
    /// <param name="autoApproveFlag">1 for guilds that take in everybody, 0 for others, or -1 for both.</param>
    [Theory]
    [InlineData("", 1, -1, "夜の波 Night%")]
    [InlineData("", 1, 1, "")]
    [InlineData("", 2, -1, "")]
    [InlineData("の", 1, 0, "夜の波")]
    [InlineData("nIGHT", 1, -1, "Night%")]
    [InlineData("%", 1, -1, "Night%")]
    [InlineData("夜の波", 3, 1, "夜の波")]
    public void ASearchGoesByNameStyleAndPolicy(string name, int mSocietyFlagId, int autoApproveFlag, string found)
    {
        // The percent sign is part of the name, to show that a search takes it literally and not
        // as a wildcard.
        Found(Kaze, "Night%");

        var reply = Umi.Ask(ApiPaths.GUILD_SEARCH_GUILD, new { name, mSocietyFlagId, autoApproveFlag });

        // Part of a name is enough, and the case of letters does not matter. The last row gives
        // the whole name and finds the guild although its policy is not the one asked for, whereas
        // the second row, with the same policy and no name, finds nothing.
        Assert.Equal(found, string.Join(' ', Names(reply.Answer["societyList"])));
    }
}
