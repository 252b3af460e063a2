/*
 * Plays raids through the clients of Sora and Umi, who share a guild, and of Kaze, who is in none,
 * and compares replies, pushes, mail and stored state. The helpers at the end follow a boss's
 * life: Find creates it, Call shows it to the guild, Begin and Report frame a fight, and Collect
 * takes the reward. Called and Fight join the usual pairs of these. A report counts only after a
 * Begin by the same player, so the order of calls matters. The tests move the clock themselves,
 * because fever, a boss's stay and the raid week all hang on it.
 */
using System.Text.Json.Nodes;
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>
/// The raid: a guild's members find bosses, call each other and fight them, for rewards and for the guild's place in the ranking.
/// </summary>
public sealed class RaidTests : GuildTest
{
    // The lists of bosses: those that are there, those that owe the player a reward, and those that are gone.
    private const int Present = 1, Rewards = 2, Past = 3;

    // The types of the pushes that tell of a mate's call, and of a boss that is beaten.
    private const int HasCalled = 20, IsCalmed = 21;

    // Each half hour begins with ten minutes of fever, in which points count double.
    public RaidTests() => Server.Now += TimeSpan.FromMinutes(11);

    // The kind of all bosses that these tests find.
    private BossKind Kind => Server.Get<RaidTables>().Kinds[RaidNights.Kankan];

    [Fact]
    public void AMembersFirstVictoryOfTheWeekFindsABossAndThenOneInThree()
    {
        // Kaze has no guild, so even a first victory finds nothing.
        Assert.Null(WinAQuest(Kaze)["raidBossId"]);
        var end = WinAQuest(Sora);
        Assert.Equal(Now + RaidWeek.BossStay, (long)end["raidBossEndTime"]!);
        Assert.Equal((string)end["foundRecordId"]!, (string)Assert.Single(List(Sora, Present))!["id"]!);
        // While the boss is there, further victories bring no other. At one in three, eight misses
        // in a row would come about by chance only about 4 times in 100.
        Assert.All(Enumerable.Range(0, 8), _ => Assert.Null(WinAQuest(Sora)["raidBossId"]));

        var found = Enumerable.Range(0, 60).Count(_ =>
        {
            // Longer than a boss stays, so that the last one found does not stand in the way of
            // the next.
            Server.Now += TimeSpan.FromMinutes(61);
            return WinAQuest(Sora)["raidBossId"] is not null;
        });
        // Sixty victories at one in three give 20 on average, with a standard deviation of about
        // 3.7. The range allows 12 either way, which chance will hardly exceed.
        Assert.InRange(found, 8, 32);

        // Umi has not won yet this week, so this victory would be sure to find a boss if the time
        // for finding were not over.
        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds(RaidWeek.FindingEndOf(Now));
        Assert.Null(WinAQuest(Umi)["raidBossId"]);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(110710, true)]
    public void ABossThatGivesAStoryAwayWaitsUntilAllMembersKnowIt(int umiHasCleared, bool comes)
    {
        // After holds the quest that a player must have cleared to know the story. Single also
        // makes the test fail if the tables ever hold two such kinds.
        var secret = Server.Get<RaidTables>().Kinds.Values.Single(kind => kind.After > 0).Id;
        Change(player => player.Progress.Add(new QuestProgress { QuestId = 110710 }));
        Server.Change(Umi.PlayerId, player => player.Progress.Add(new QuestProgress { QuestId = umiHasCleared }));

        // The query is lazy: the quests are played only when Contains runs below. It stops at the
        // first secret boss, but plays all 150 when none may come.
        var found = Enumerable.Range(0, 150).Select(_ =>
        {
            Server.Now += TimeSpan.FromMinutes(61);
            return (int?)WinAQuest(Sora)["raidBossId"];
        });

        Assert.Equal(comes, found.Contains(secret));
    }

    [Fact]
    public void ABossThatGivesAStoryAwayIsHiddenFromWhoeverDoesNotKnowIt()
    {
        var secret = Server.Get<RaidTables>().Kinds.Values.Single(kind => kind.After > 0);
        var boss = Server.Do(() => $"{Server.Get<Raids>().Discover(Sora.PlayerId, secret).Id}");
        Call(Sora, boss);
        // To Umi the boss does not exist, even after the call: the code is the one for an unknown
        // boss, not one that would betray it.
        Assert.Equal((NoSuchBoss, 0), (Begin(Umi, boss).Code, List(Umi, Present).Count));

        Fight(Sora, boss, secret.Hp);
        var past = Umi.Ask(ApiPaths.RaidEventGetData, new { queryType = Past }).Answer["result"]!;
        Assert.Equal((0, 0), (past["records"]!.AsArray().Count, (int)past["total"]!));
        Assert.DoesNotContain(PushesOf(Umi), type => type is HasCalled or IsCalmed);

        // The same beaten boss appears as soon as Umi has cleared the quest, so it is hidden when
        // the list is read and not left out when the fight is recorded.
        Server.Change(Umi.PlayerId, player => player.Progress.Add(new QuestProgress { QuestId = secret.After }));
        Assert.Equal((1, 1), (List(Umi, Past).Count, List(Sora, Past).Count));
    }

    [Fact]
    public void OnlyTheFinderSeesABossUntilTheCall()
    {
        var boss = Find(Sora);
        Assert.Empty(List(Umi, Present));
        // Before the call a fellow member is told that there is no such boss, while someone
        // without a guild is refused for that reason first.
        Assert.Equal((NoSuchBoss, NoSuchBoss), (Begin(Umi, boss).Code, Call(Umi, boss).Code));
        Assert.Equal(NoGuildToRaid, Begin(Kaze, boss).Code);

        Call(Sora, boss);
        // The second call must have no effect; Umi may get only one push.
        Call(Sora, boss);

        var push = Assert.Single(Umi.TakePushes());
        var record = JsonNode.Parse((string)push["content"]!)!;
        Assert.Equal((HasCalled, boss), ((int)push["type"]!, (string)record["id"]!));
        // The push already carries the price of the next fight, which is 0 because a helper's
        // first is free.
        Assert.Equal((true, 0), ((bool)record["isHelp"]!, (int)record["raidEn"]!));
        Assert.Single(List(Umi, Present));
        Assert.Empty(Kaze.TakePushes());
    }

    [Fact]
    public void AFightCostsPenlightsExceptAHelpersFirstAndIsBelievedOnce()
    {
        var boss = Called();
        // Being called is not enough: without a Begin there is no fight to report.
        Assert.Equal(NoBattle, Report(Umi, boss, 100).Code);
        Assert.Equal([false, true], [IsFree(Sora, boss), IsFree(Umi, boss)]);
        var before = Penlights(Umi);

        Assert.Equal(100 + Kind.Attacking.Points, (int)Fight(Umi, boss, 100)["totalPersonalPt"]!);
        // The first report has ended the fight, so a repeated one earns nothing. The free fight
        // has cost no penlights, but the next will.
        Assert.Equal((NoBattle, before, false), (Report(Umi, boss, 100).Code, Penlights(Umi), IsFree(Umi, boss)));
        Begin(Umi, boss);
        // The penlight is taken at the start of the fight, so it is gone although the report is
        // refused. The negative damage leaves the boss as it was: only the first 100 are missing.
        Assert.Equal((BadRequest, before - 1), (Report(Umi, boss, -5).Code, Penlights(Umi)));
        Assert.Equal(Kind.Hp - 100, (int)List(Sora, Present)[0]!["remainderBlood"]!);

        Report(Umi, boss, 100);
        // Dating the empty energy at the present moment leaves no past time in which points could
        // have come back.
        Server.Change(Umi.PlayerId, player =>
        {
            player.RaidEnergy = new Energy(0, Now);
            player.FreeCrystals = 120;
        });
        Assert.Equal(TooFew, Begin(Umi, boss).Code);
        Assert.Equal(10, (int)Umi.Ask(ApiPaths.RaidEnentBuyRaidEn).Player["raidBossEn"]!);
        // At 50 crystals a refill, 120 would pay for a second one, so it is the full energy that
        // stops it.
        Assert.Equal(AlreadyFull, Umi.Ask(ApiPaths.RaidEnentBuyRaidEn).Code);
    }

    [Fact]
    public void PenlightsAreSoldToMembersOnly()
    {
        // Kaze has the need and the crystals, so only the missing guild can be the reason for the
        // refusal, which must leave the crystals untouched.
        Server.Change(Kaze.PlayerId, player =>
        {
            player.RaidEnergy = new Energy(0, Now);
            player.FreeCrystals = 120;
        });
        Assert.Equal(NoGuildToRaid, Kaze.Ask(ApiPaths.RaidEnentBuyRaidEn).Code);
        Assert.Equal(120, Server.Read(Kaze.PlayerId, player => player.FreeCrystals));
    }

    [Fact]
    public void OfTwoLastBlowsTheFirstCalmsAndEachRewardIsPaidOnce()
    {
        var boss = Called();
        // Sora's fight has to begin before Umi's blow, so that both are under way against a boss
        // with all its hit points.
        Begin(Sora, boss);
        Assert.Equal(NotYetEarned, Collect(Sora, boss).Code);
        var first = Fight(Umi, boss, int.MaxValue);
        var second = Report(Sora, boss, int.MaxValue, ApiPaths.RaidVictory).Answer["result"]!;

        // Damage is cut to the boss's hit points and each gives one point. Taking part adds 500
        // and the last blow 3,000 more; the guild's 100 come with that blow alone.
        Assert.Equal((Kind.Hp + 3500, 100), ((int)first["totalPersonalPt"]!, (int)first["societyPt"]!));
        // Sora's damage is paid in full although the boss is already calm, but without the 3,000
        // and without anything for the guild.
        Assert.Equal((Kind.Hp + 500, 0), ((int)second["totalPersonalPt"]!, (int)second["societyPt"]!));
        Assert.Equal([HasCalled, IsCalmed], PushesOf(Sora));
        Assert.Equal(100, (int)Sora.News["raidStanding"]!["guildPt"]!);
        Assert.Equal(["find attack", "attack kill"], [Flags(Sora), Flags(Umi)]);

        var (gold, crystals) = Read(player => (player.Gold, player.FreeCrystals));
        var paid = Collect(Sora, boss).Answer["result"]!;
        Assert.Equal(AlreadyTaken, Collect(Sora, boss).Code);
        Assert.Equal(NotYetEarned, Collect(Kaze, boss).Code);
        // One unknown id spoils the whole request: Umi's reward for the real boss is still waiting
        // in the list below.
        Assert.Equal(BadRequest, Collect(Umi, $"{boss},99").Code);
        // The gold and crystals are for finding and attacking together, and the second Collect has
        // added nothing.
        Assert.Equal((gold + 5000, crystals + 10), Read(player => (player.Gold, player.FreeCrystals)));
        Assert.Empty(paid["killRewards"]!["awards"]!.AsArray());
        Assert.Equal((0, 1, 1), (List(Sora, Rewards).Count, List(Umi, Rewards).Count, List(Sora, Past).Count));

        // For which deeds the player gets something.
        string Flags(BareClient client)
        {
            var record = List(client, Rewards)[0]!;
            return string.Join(' ', ((string[])["find", "attack", "kill"]).Where(deed => (bool)record[deed + "Flag"]!));
        }
    }

    /// <summary>
    /// Sora begins at 5,000 hit points, and Umi then leaves 100. A report of 4,000 is paid in full,
    /// and a boundless one is cut to 5,000. When the fight does not know the hit points at its
    /// start, the 100 that are left are the limit.
    /// </summary>
    [Theory]
    [InlineData(4000, 4000)]
    [InlineData(int.MaxValue, 5000)]
    [InlineData(4000, 100, true)]
    public void AFightPaysForAllItsDamageThoughAMateStruckMeanwhileButNoMoreThanTheBossHadAtItsStart(
        int reported, int paid, bool beganInAnEarlierGame = false)
    {
        var boss = Called();
        Fight(Umi, boss, Kind.Hp - 5000);
        Begin(Sora, boss);
        if (beganInAnEarlierGame) Change(player => player.Find<RunningRaid>()!.BossHp = null);
        Fight(Umi, boss, 4900);

        var credit = Report(Sora, boss, reported, ApiPaths.RaidVictory).Answer["result"]!;

        Assert.Equal(
            (paid + 3500, 100, 0),
            ((int)credit["totalPersonalPt"]!, (int)credit["societyPt"]!, (int)credit["remainderBlood"]!));
    }

    [Fact]
    public void WhoGivesUpBeforeTheFirstBlowHasTakenNoPart()
    {
        var boss = Called();
        Assert.Equal(0, (int)Fight(Umi, boss, 0)["totalPersonalPt"]!);
        // A fight without damage earns neither points nor merit, yet it uses up the helper's free
        // one.
        Assert.Equal(
            (false, 0), (IsFree(Umi, boss), Server.Read(Umi.PlayerId, player => Merits.Total(player, Merit.RaidFought))));

        Fight(Sora, boss, Kind.Hp);
        Assert.Equal((NotYetEarned, 0), (Collect(Umi, boss).Code, List(Umi, Rewards).Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFightEndsWithTheMembershipAndGivesItsPenlightBack(bool isDisbanded)
    {
        const int many = 500;
        var boss = Called();
        // So many penlights lie far above the cap, so none come back with time and the count shows
        // just what is taken and returned.
        Server.Change(Umi.PlayerId, player => player.RaidEnergy = new Energy(many, Now));
        // Uses up the free fight, so that the next one has a price to give back.
        Fight(Umi, boss, 100);
        Begin(Umi, boss);
        Assert.Equal(many - Kind.Cost, Penlights(Umi));

        Ask(Sora, isDisbanded ? ApiPaths.GUILD_DISBAND_GUILD : ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, Umi);
        if (isDisbanded) Server.Advance(TimeSpan.FromMinutes(10));

        Assert.Equal((NoGuildToRaid, many), (Report(Umi, boss, 100).Code, Penlights(Umi)));
        // A fight left open here would go on keeping the guild's townspeople from the last blow.
        Assert.False(Server.Do(() => Server.Get<Bosses>().IsBeingFought(Server.Get<Bosses>().Find(int.Parse(boss))!)));
        Umi.Dispose();
        // Logs in afresh to see that the player is not offered the lost fight to resume.
        using var again = new BareClient(Server);
        Assert.Null(again.LogIn(Umi.PlayerId, Umi.AccountCode).Update["lastFight"]);
    }

    [Theory]
    [InlineData(ApiPaths.GUILD_EXIT_GUILD)]
    [InlineData(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER)]
    [InlineData(ApiPaths.GUILD_DISBAND_GUILD)]
    public void WhoeverIsNoMemberAnyMoreGetsByMailWhatTheWallOwesThem(string wayOut)
    {
        var isDisbanded = wayOut == ApiPaths.GUILD_DISBAND_GUILD;
        var calmed = Called();
        Fight(Umi, calmed, 5000);
        Fight(Sora, calmed, Kind.Hp);

        // If the guild goes on, it beats another boss that Umi has fought.
        var awake = isDisbanded ? "" : Called();
        if (!isDisbanded) Fight(Umi, awake, 100);

        // Leaving is the member's own request; the other two ways out are asked for by Sora, who
        // leads the guild.
        Ask(wayOut == ApiPaths.GUILD_EXIT_GUILD ? Umi : Sora, wayOut, Umi);
        if (isDisbanded) Server.Advance(TimeSpan.FromMinutes(10));
        List<Gift> owed = [.. Kind.Attacking.Reward, .. Server.Get<RaidTables>().PointRewards[1].Reward];
        // What is owed for the boss and for points comes as one mail with the sum of the gold, not
        // as one mail for each gift.
        Assert.Equal([Gift.Gold(owed.Sum(gift => gift.Amount))], RaidMail(Umi));

        if (isDisbanded) return;
        Fight(Sora, awake, Kind.Hp);
        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds(RaidWeek.EndOf(Now));
        // The first mail is the one from the day of leaving. Both the later victory and the
        // guild's place still pay the former member, who had a share in them.
        Assert.Equal([.. Kind.Attacking.Reward, .. Server.Get<RaidTables>().RewardOfPlace(1)], RaidMail(Umi)[1..]);
    }

    [Fact]
    public void ABossThatFleesInAFightLeavesItsPointsAndNoReward()
    {
        var boss = Called();
        Server.Now += TimeSpan.FromMinutes(59);
        Begin(Umi, boss);
        // Now 61 minutes have passed since the boss was found, so it flees between the start of
        // the fight and its report.
        Server.Now += TimeSpan.FromMinutes(2);

        Assert.Equal(BossFled, Report(Umi, boss, int.MaxValue).Code);
        Assert.Equal(BossFled, Begin(Sora, boss).Code);
        Assert.Equal(NotYetEarned, Collect(Umi, boss).Code);
        // The reply is a refusal, but the points for damage and for taking part are kept. The last
        // blow's 3,000 are missing, and the guild, without points, has no place, which is given as
        // 9999.
        Assert.Equal((Kind.Hp + 500, 9999), ((int)Standing(Umi)["personalPt"]!, (int)Standing(Umi)["societyRanking"]!));
        Assert.Equal((0, 0, 1), (List(Umi, Present).Count, List(Umi, Rewards).Count, List(Umi, Past).Count));
    }

    [Fact]
    public void FeverDoublesThePointsAndRepliesNameThePresentOrTheNext()
    {
        var boss = Called();
        var next = (long)Standing(Sora)["feverStartTime"]!;
        // The constructor has set the clock to 11 minutes past the half hour, so the next fever is
        // 19 minutes away.
        Assert.Equal(Now + 19 * 60_000, next);
        // Minute 39 lies within the fever that began at minute 30, so the reply still names that
        // one and not the one after it.
        Server.Now += TimeSpan.FromMinutes(28);
        Assert.Equal(next, (long)Standing(Sora)["feverStartTime"]!);

        var credit = Fight(Umi, boss, Kind.Hp);

        Assert.Equal((2 * (Kind.Hp + 3500), 200), ((int)credit["totalPersonalPt"]!, (int)credit["societyPt"]!));
    }

    /// <summary>
    /// Counted from the half hour, the first fight runs from minute 29 to 31 and the second from 39
    /// to 41. Each touches the fever of minutes 30 to 40 at one end only, which is enough.
    /// </summary>
    [Theory]
    [InlineData(18, 20)]
    [InlineData(28, 30)]
    public void AFightCountsDoubleWhenItBeganOrEndsInFever(int begins, int ends)
    {
        var boss = Called();
        Server.Now += TimeSpan.FromMinutes(begins);
        Begin(Umi, boss);
        Server.Now += TimeSpan.FromMinutes(ends - begins);

        Assert.Equal(2 * (100 + Kind.Attacking.Points), (int)Report(Umi, boss, 100).Answer["result"]!["totalPersonalPt"]!);
    }

    [Fact]
    public void TheWeeksEndMailsThoseWhoScoredAndClearsAllElse()
    {
        Assert.Null(Standing(Sora)["personalPtRewardIds"]);
        Assert.Equal(NotYetEarned, Claim("[1]"));
        var boss = Find(Sora);
        Fight(Sora, boss, Kind.Hp);
        // Reward 8 is not earned yet, so nothing of the list is paid; that is why 1 can still be
        // claimed next.
        Assert.Equal(NotYetEarned, Claim("[1,8]"));
        Assert.Equal(SUCCESS, Claim("[1,2]"));
        Assert.Equal(AlreadyTaken, Claim("[2]"));
        Assert.Equal(BadRequest, Claim("[77]"));
        Assert.Equal("1,2", (string)Standing(Sora)["personalPtRewardIds"]!);
        // This fight is left open on purpose, to be reported after the week has ended.
        var unfinished = Find(Sora);
        Begin(Sora, unfinished);

        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds(RaidWeek.EndOf(Now));

        Assert.Equal(RaidOver, Report(Sora, unfinished, 10).Code);
        Assert.Equal(BadRequest, Collect(Sora, boss).Code);
        Assert.Equal(NotYetEarned, Claim("[1]"));
        // The guild is the only one with points and so takes first place. The mail holds that
        // reward alone: what was not collected for the beaten boss is not sent on.
        Assert.Equal(Server.Get<RaidTables>().RewardOfPlace(1), RaidMail(Sora));
        Assert.Empty(RaidMail(Umi));
        Assert.Equal((0, null), ((int)Standing(Sora)["guildPt"]!, Standing(Sora)["personalPtRewardIds"]));

        string Claim(string csvIds) => Sora.Ask(ApiPaths.RaidPersonalPtReward, new { csvIds }).Code;
    }

    [Fact]
    public void WhoHasScoredForTwoGuildsIsPaidForTheBetterPlace()
    {
        Fight(Umi, Called(), Kind.Hp);
        Ask(Sora, ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, Umi);
        Found(Umi, "風の部");
        Fight(Umi, Find(Umi), Kind.Hp);
        // Lifts the first guild and two others above Umi's new one, which has only the 100 points
        // of its one victory. Umi has thus scored for the first place and for the fourth.
        Server.Do(() => Array.ForEach([Id, 901, 902], guild => Server.Get<RaidScores>().CreditGuild(guild, 5000)));

        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds(RaidWeek.EndOf(Now));

        var first = Server.Get<RaidTables>().RewardOfPlace(1);
        var fourth = Server.Get<RaidTables>().RewardOfPlace(4);
        // Leaving the first guild may have brought mail already, so only the last ones are
        // compared.
        Assert.Equal(first, RaidMail(Umi)[^first.Count..]);
        Assert.DoesNotContain(fourth[^1], RaidMail(Umi));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(20, 14)]
    [InlineData(40, 29)]
    public void TheRankingComesInPagesAndAroundTheOwnGuild(int place, int firstNeighbour)
    {
        Server.Do(() =>
        {
            // The extra 50 put the guild just ahead of the rival with the same number. For place
            // 20 it has 8,050 points, between number 19 with 8,100 and number 20 with 8,000.
            Server.Get<RaidScores>().CreditGuild(Id, 10_000 - place * 100 + 50);
            for (var number = 1; number < 40; number++)
            {
                var founder = Server.Get<PlayerStore>().Add($"DJ{number}");
                // Rank 8 is the lowest at which a player may found a guild.
                founder.Rank = 8;
                founder.Gold = 60_000;
                var guild = Server.Get<Guilds>().Create(founder, $"楽団{number}", Clubs.OpenCharter);
                Server.Get<RaidScores>().CreditGuild(guild.Id, 10_000 - number * 100);
            }
        });

        var top = Page(0);
        var rest = Page(30);
        var around = Sora.Ask(ApiPaths.RaidEventOwnRank).Answer["result"]!;

        // There are 40 guilds, so the second page holds only 10. The guild's own index counts from
        // 0 and comes with the first page even when its row is not on it.
        Assert.Equal(
            (30, 10, place - 1), (top["jsons"]!.AsArray().Count, rest["jsons"]!.AsArray().Count, (int)top["selfTotalIndex"]!));
        // The window has 11 rows, five on either side of the guild, and is pushed back inside at
        // the ends. Index 19 starts it at 14, but index 39 at 29 instead of 34.
        Assert.Equal((firstNeighbour, 11), ((int)around["rankStartIndex"]!, around["jsons"]!.AsArray().Count));
        Assert.Equal((string)top["selfJson"]!, (string)around["jsons"]![place - 1 - firstNeighbour]!);

        JsonNode Page(int start) => Sora.Ask(ApiPaths.RaidEventRank, new { start, end = start + 30 }).Answer["result"]!;
    }

    // The bosses in one of the client's lists.
    private static JsonArray List(BareClient client, int queryType) =>
        client.Ask(ApiPaths.RaidEventGetData, new { queryType }).Answer["result"]!["records"]!.AsArray();

    // The points and places of the player and the guild, and when the next fever begins.
    private static JsonNode Standing(BareClient client) => client.Ask(ApiPaths.RaidEventGetPtRankFeverInfo).Answer["result"]!;

    // Calls the guild to a boss.
    private static Reply Call(BareClient client, string foundRecordId) =>
        client.Ask(ApiPaths.RaidEventHelp, new { foundRecordId });

    /// <summary>
    /// Opens the fight that Report ends, and takes its penlights unless it is free.
    /// </summary>
    private static Reply Begin(BareClient client, string foundRecordId) =>
        client.Ask(ApiPaths.RaidEventFight, new { foundRecordId });

    // Collects the player's rewards for bosses.
    // ids: The bosses' ids, with commas between them.
    private static Reply Collect(BareClient client, string ids) =>
        client.Ask(ApiPaths.RaidEventGetAward, new { ids = $"[{ids}]" });

    // Whether the player's next fight against the boss costs no penlights.
    private static bool IsFree(BareClient client, string foundRecordId) =>
        (bool)client.Ask(ApiPaths.RaidCheckFirstFight, new { foundRecordId }).Answer["result"]!;

    /// <summary>
    /// The path does not decide the outcome: damage reported as a defeat also calms the boss if it
    /// is enough, and Fight relies on that.
    /// </summary>
    private static Reply Report(BareClient client, string foundRecordId, int damageAmount, string path = ApiPaths.RaidDefeat) =>
        client.Ask(path, new { foundRecordId, damageAmount });

    // Begins a fight and reports its damage.
    // Returns what the fight has brought.
    private static JsonNode Fight(BareClient client, string boss, int damage)
    {
        Begin(client, boss);
        return Report(client, boss, damage).Answer["result"]!;
    }

    /// <summary>
    /// Goes straight to the raids, without a quest, so that neither chance nor the player's earlier
    /// victories matter.
    /// </summary>
    private string Find(BareClient finder) => Server.Do(() => $"{Server.Get<Raids>().Discover(finder.PlayerId, Kind).Id}");

    // Lets Sora find a boss and call the guild to it.
    // Returns the boss's id.
    private string Called()
    {
        var boss = Find(Sora);
        Call(Sora, boss);
        return boss;
    }

    // The rewards of raids that the player has got by mail.
    private List<Gift> RaidMail(BareClient client) => Server.Read(client.PlayerId, player =>
        player.State<MailBox>().Mails.Where(mail => mail.Letter.Title.Contains("緊急特番")).Select(mail => mail.Gift).ToList());

    private int Penlights(BareClient client) =>
        Server.Read(client.PlayerId, player => Server.Get<Energies>().PointsOf(player, EnergyKind.Raid));

    // Wins a quest, as a player who has the rank for raids, stamina and room in their boxes.
    // Returns what the quest has brought.
    private JsonNode WinAQuest(BareClient client)
    {
        // Made anew before each quest, because many are won in a row: stamina would run out, and
        // overfull boxes would keep the next quest from starting.
        Server.Change(client.PlayerId, player =>
        {
            (player.Rank, player.Experience) = Server.Get<CoreTables>().PlayerRanks.Climb(int.MaxValue, 8);
            player.Stamina = new Energy(30, Now);
            player.Units.RemoveAll(unit => !player.IsProtected(unit));
            player.Discs.RemoveAll(disc => disc.Slot is null);
        });
        var units = $"{Server.Read(client.PlayerId, player => player.MainUnitId)}";
        client.Ask(ApiPaths.BATTLE_START_NPC, new { questId = 110101, units, difficulty = 0 });
        return client.Ask(ApiPaths.BATTLE_VICTORY_NPC).Answer["battleEnd"]!;
    }
}
