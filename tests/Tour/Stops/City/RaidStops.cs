/*
 * Tours the guild raid: its banner on the home screen and the map, the bosses, awards and rankings
 * behind it, the fights, and the guide that explains it. Member puts the player in town and in a
 * raid guild, and Guided adds that one guide is forgotten. Stops made with From build on an
 * earlier stop instead, chiefly on raid, which Busy fills. Those that need a screen with nothing
 * on it go on from raid-empty, which has only the guild.
 */
using Yorunami.Server;

namespace Yorunami.Tour;

public sealed class RaidStops : IStops
{
    /// <summary>
    /// The way into the raid for stops that begin in town. Most of them tap it, while
    /// raid-banner-lapsing only waits until it is there.
    /// </summary>
    private const string Banner = "RaidEventMypage(Clone)/btn";

    /// <summary>
    /// An offset of 96 hours and 15 minutes, not a date. It is added to the server's clock before
    /// raid-banner-lapsing begins, so where it lands depends on the time at which that clock
    /// starts.
    /// </summary>
    private static readonly TimeSpan UntilLastDay = new(days: 4, hours: 0, minutes: 15, seconds: 0);

    public IEnumerable<Stop> Stops =>
    [
        Member<RaidEventMypage>("raid-banner").Drawn("home").OneWay(),
        Member<RaidEventMypage>("raid-banner-lapsing").Arranged(draft => draft.LeaveRaidRewards()).Drawn("home").OneWay()
            .Before(game => game.Server.Now += UntilLastDay).Do(game => game.WaitForControl(Banner)),
        Member<RaidEventMapWorld>("raid-banner-map").Arranged(draft => draft.FillTheWall()).ByHand(game => game.OpenMap())
            .Drawn("map"),
        Member<RaidEventView>("raid-empty").Tap(Banner).Drawn("raid"),
        Member<RaidEventView>("raid").Arranged(Busy).Tap(Banner)
            .Moves("tab", "tab/2").Sends("call", "btnHelp").Sends("refresh", "refresh"),
        Stop.At<RaidEventView>("raid-blow").From("raid").Do(LetAMateStrike).After(0.4).Drawn("raid").Once().Restless(),
        Member<RaidEventView>("raid-crowded").As(Prepared.Full).Arranged(Crowd).Tap(Banner).Drawn("raid")
            .Moves("scroll", game => game.Drag("btnAssist", new Vector2(0, 200), flings: true)),
        Stop.At<MessageBox>("raid-refill").From("raid").Tap("addBtn").Drawn("message-box").Sends("refill", "enterBtn"),
        Stop.At<BossReport>("raid-awards").From("raid").Tap("tab/2").Sends("all", "btnAwardAll"),
        Stop.At<RaidEventView>("raid-awards-none").From("raid-empty").Tap("tab/2").Drawn("raid-awards"),
        Stop.At<BossReport>("raid-history").From("raid").Tap("tab/3").Drawn("raid-awards"),
        Stop.At<AwardListView>("raid-received").From("raid-awards").Tap("btnAward").Drawn("raid-awards").Once(),
        Stop.At<RaidPersenalAwardView>("raid-reward").From("raid").Tap("btn3").Sends("claim", "mainBtn"),
        Stop.At<RaidRankView>("raid-ranking").From("raid").Tap("btn2"),
        Stop.At<RaidRankView>("raid-ranking-own").From("raid-ranking").Tap("RaidRankView(Clone)/tab/2").Drawn("raid-ranking"),
        Stop.At<RaidRankView>("raid-ranking-none").From("raid-empty").Tap("btn2").Drawn("raid-ranking"),
        Stop.At<AwardPreList>("raid-ranking-rewards").From("raid-ranking").Tap("btn1").Drawn("raid-ranking"),
        Stop.At<CommonWebView>("raid-help").From("raid-ranking").Tap("RaidRankView(Clone)/btn2").Drawn("help-page"),
        Stop.At<StandbyUI>("raid-standby").From("raid").Tap("btnAssist").Drawn("quest-prepare").Sends("start", "StartBattleBtn"),
        Stop.At<RaidBattleResult>("raid-result").From("raid").Tap("btnFight", "StartBattleBtn").Do(RunOutOfTime).After(3)
            .Once().Sends("call", "btn1").Sends("again", "btn2"),
        Member<RaidBattleResult>("raid-result-won").Arranged(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Zururu, 0.02))
            .Tap(Banner, "btnFight", "StartBattleBtn").ByHand(game => game.FightUntil<RaidBattleResult>()).After(4)
            .Drawn("raid-result").Once(),
        Member<RaidBattleTrigger>("raid-found-in").Do(game => game.FindRaidBoss(RaidNights.Daidara)).After(2).OneWay().Restless(),
        Stop.At<RaidBattleTrigger>("raid-found").From("raid-found-in").Tap("win/btn1").Once(),
        Member<RaidBattleTrigger>("raid-found-common").Do(game => game.FindRaidBoss(RaidNights.Zururu)).After(5)
            .Drawn("raid-found").Once(),
        Guided("raid-guide-banner", 1).Do(game => game.WaitForFinger()).Drawn("tutorial-finger"),
        Guided("raid-guide-found", 2).Do(game => game.FindRaidBoss(RaidNights.Gakon)).Do(game => game.WaitForFinger()),
        Guided("raid-guide-ranking", 3).Tap(Banner).ByHand(game => game.WaitFor<CircleEffect>()).After(0.7),
        Guided("raid-guide-marks", 4).Arranged(Busy).Tap(Banner).Do(game => game.TapFinger()).After(1),
        Stop.At<TutorialView>("raid-guide-collect").From("raid-guide-marks").Do(game => game.WaitForFinger()).OneWay().Restless(),
    ];

    // A stop where the guide explains the raid, to a player who has not met this guide yet.
    private static Stop Guided(string name, int guide) =>
        Member<TutorialView>(name).Arranged(draft => draft.ForgetRaidGuides(guide)).OneWay().Restless();

    // A stop for a member of a guild, since only guilds take part in a raid.
    private static Stop Member<TView>(string name) where TView : Component =>
        Stop.At<TView>(name).InTown().Arranged(draft => draft.JoinRaidGuild());

    // Prepares a raid with bosses in all states, rewards to collect and a ranking.
    private static void Busy(Draft draft)
    {
        // With no minutes left, this boss's time is already up, so the raid also has one that is
        // past. The index needs a guild with at least three mates.
        draft.PlantBoss(draft.RaidMates()[2], RaidNights.Daidara, 0.3, minutesLeft: 0);
        draft.LeaveRaidRewards();
        draft.FillTheWall();
        draft.RankTheGuilds();
        draft.Get<RaidRewards>().CollectForPoints(draft.Player, rewardId: 1);
        draft.Get<RaidScores>().Credit(draft.Player.Id, 8000);
        draft.Player.RaidEnergy = new Energy(7, draft.Now);
    }

    // Prepares a raid in which everybody in the guild has found a boss.
    private static void Crowd(Draft draft)
    {
        // The player comes first, as index 0, and the mates follow. The offset runs 2, 3, 4, 0, 1
        // and then starts again, so neighbours get different bosses, and five consecutive ids from
        // Kankan on must exist. Only the player's own boss, at index 0, is left uncalled.
        foreach (var (index, id) in draft.RaidMates().Prepend(draft.Player.Id).Index())
            draft.PlantBoss(id, RaidNights.Kankan + (index + 2) % 5, isCalled: index > 0);
        draft.Get<RaidScores>().Credit(draft.Player.Id, 98_765_432);
        // The guild is looked up through its member, so the player must have joined one by now.
        // Member arranges that ahead of this method.
        draft.Get<RaidScores>().CreditGuild(draft.Get<Raids>().RequireGuild(draft.Player.Id), 9_876_500);
    }

    private static void LetAMateStrike(Journey game)
    {
        // The percentage has to be on screen first, because the next line reads the boss's id from
        // the monitors shown there. First throws if none of them has Zaza.
        game.WaitForText("64%");
        var id = game.All<BossMonitor>().First(monitor => monitor.data.bossId == RaidNights.Zaza).data.id.ToInt();
        // The blow is dealt on the server in the name of the first mate, not through the player's
        // own controls.
        game.Arrange(draft => draft.StrikeBoss(draft.RaidMates()[0], id, damage: 12_000));
    }

    private static void RunOutOfTime(Journey game)
    {
        game.WaitForControls();
        // Waits for a first hit before the time is called, so that the fight ends with some damage
        // done. The casts hold only in a raid battle and throw in any other.
        game.WaitUntil(() => ((RaidBattleManage)BattleManage.GetInstance()!).raidData.hitHp > 0);
        ((RaidBattleManage)BattleManage.GetInstance()!).TimerOutEvent();
    }
}
