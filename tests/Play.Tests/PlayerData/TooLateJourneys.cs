/*
 * Checks that a player who presses too late buys nothing and is told why. The table of ways holds,
 * for a stage, a boss, a sale or a mail, how to reach the button, which questions follow the
 * press, which text refuses it and how the end is brought about. One test lets the end come before
 * the first press or behind an open question. The other lets one purchase go through and then
 * expects the next press to be refused. In both, the arrival must run first, because it leaves the
 * few minutes that the end then uses up.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// Something comes to its end, such as a stage, a boss or a sale, while the player is about to buy what it takes. The end comes
/// before the first press, or while one of the questions is open. Then nothing is sold, and the player reads why.
/// </summary>
public sealed class TooLateJourneys
{
    private const string Refill = "huifuapqueren", Charge = "raidBoss7", Shortage = "shuijinbuzhushifougoumai";
    private const string NoRoom = "unitshuliangshangxianshifoukuozhan";
    private const string StageIsOver = "bengguankayijinjieshuqidaixiacitiaozhan";
    private const string BossHasFled = "raidBoss14", BossIsCalm = "raidBoss13", NoGuild = "raidBoss23";
    /// <summary>
    /// The arrivals leave this much time and LetItsTimeRunOut moves the clocks by the same amount,
    /// so both must go on using this one number. Starting at 23:55, for example, five more minutes
    /// give exactly midnight.
    /// </summary>
    private const int MinutesLeft = 5;

    // The id of an offer in the time sale, which is a unit.
    private const int Ashidashi = 19;

    /// <summary>
    /// Both tests look for these paths among the requests that were sent. A new way whose purchase
    /// goes by another path needs that path here too.
    /// </summary>
    private static readonly string[] Purchases = [ApiPaths.FILL_MISSION_EN, ApiPaths.RaidEnentBuyRaidEn, ApiPaths.SHOP_BUYING];

    /// <summary>
    /// Midnight at UTC+9, the moment at which Wednesday's stages close.
    /// </summary>
    private static readonly DateTimeOffset Thursday = new(2026, 4, 2, 0, 0, 0, TimeSpan.FromHours(9));
    /// <summary>
    /// Three days and 22 hours after that midnight, which is Sunday at 22:00. The arena's journey
    /// begins at 21:55.
    /// </summary>
    private static readonly DateTimeOffset SundayNight = Thursday.AddDays(3).AddHours(22);

    /// <summary>
    /// The tests get the key and look the way up again, so a key is also the name of a test case.
    /// The keys in the second test's inline data must match these exactly.
    /// </summary>
    private static readonly Dictionary<string, Way> Ways = new()
    {
        ["a stage's ticket"] = new(EnterTheWeekdayStages, "=水曜の水族館 初級", StageIsOver, Refill),
        ["a stage's ticket, with a full box"] = new(EnterWithAFullBox, "=水曜の水族館 初級", StageIsOver, NoRoom),
        ["a stage's standby screen"] = new(PrepareForTheStage, "StartBattleBtn", StageIsOver, Refill),
        ["the plus on a stage's standby screen"] = new(PrepareForTheStage, "plus", StageIsOver, "standbyRefill"),
        ["a stage's result"] = new(WinTheStage, "restartBtn", StageIsOver, Refill),
        ["a stage's result, without crystals"] =
            new(game => Impoverish(game, WinTheStage), "restartBtn", StageIsOver, Refill, Shortage),
        ["a boss"] = new(PrepareForTheBoss, "StartBattleBtn", BossHasFled, Charge),
        ["the plus on a boss's standby screen"] = new(PrepareForTheBoss, "addBtn", BossHasFled, Charge),
        ["a boss, without crystals"] =
            new(game => Impoverish(game, PrepareForTheBoss), "StartBattleBtn", BossHasFled, Charge, "raidBoss12"),
        ["a boss that mates calm"] = new(PrepareForTheBoss, "StartBattleBtn", BossIsCalm, Charge) { End = LetTheMatesCalmIt },
        ["a boss that mates calm while the line is broken"] =
            new(PrepareForTheBoss, "StartBattleBtn", BossIsCalm, Charge) { End = LetTheMatesCalmItUnheard },
        ["the plus on the raid's wall"] =
            new(ComeToTheWall, "addBtn", NoGuild, Charge) { End = BeSentAway, GoesByItself = true },
        ["the plus on the raid's wall, without crystals"] =
            new(game => Impoverish(game, ComeToTheWall), "addBtn", NoGuild, Charge, "raidBoss12")
                { End = BeSentAway, GoesByItself = true },
        ["the arena"] = new(EnterTheArena, "StartBtn", "jingjichangjiesuanqijianshaohouchanjia",
            "zhandounengliangbuzhushifougoumai", "quedingyaoshiyongxgeshuijinlaihuifunengliangma"),
        ["the beginners' draws"] = new(ComeToTheDraws, "CrystalCont/Button", "gachaClosed", NoRoom) { GoesByItself = true },
        ["the time sale"] = new(EnterTheTimeSale, "item_0", ApiInfoCode.LineupOver, "goumaiunitshuliangshangxianshifoukuozhan")
            { GoesByItself = true },
        ["a mail"] = new(OpenTheMail, "GetBtn", ApiInfoCode.Gone, "shouquunitshuliangshangxianshifoukuozhan"),
    };

    /// <summary>
    /// A way with n questions gives n + 1 moments, where 0 means before the first press. The arena
    /// has two questions and gives 0, 1 and 2. Where the button goes by itself, 0 is left out
    /// because nothing remains to be pressed, so the beginners' draws give just 1.
    /// </summary>
    public static IEnumerable<object[]> Moments =>
        from way in Ways
        from seen in Enumerable.Range(0, way.Value.Questions.Length + 1)
        where seen > 0 || !way.Value.GoesByItself
        select (object[])[way.Key, seen];

    /// <summary>
    /// Opens as many questions as the case asks for, ends the thing behind the last of them, and
    /// then makes the press that comes too late.
    /// </summary>
    [Theory]
    [MemberData(nameof(Moments))]
    public void NothingIsSoldForWhatHasEnded(string name, int questionsSeen) => Journey.Play(game =>
    {
        var way = Ways[name];
        way.Come(game);
        // Read after the arrival, because the arrival can itself change the crystals, as
        // Impoverish does.
        var crystals = DataManage.Player.coin;

        // The first press is on the button, and later ones agree to the question before. With two
        // questions seen in the arena, the start button opens the first and its enter button the
        // second, which stays open.
        foreach (var (place, question) in way.Questions.Take(questionsSeen).Index())
        {
            game.Tap(place == 0 ? way.Button : "MessageBox/enterBtn");
            game.WaitForBox(question);
        }

        way.End(game);
        game.Tap(questionsSeen == 0 ? way.Button : "MessageBox/enterBtn");
        game.Answer(way.Reason);
        // Gives a purchase or a shop that should not come the time to show itself before its
        // absence is checked.
        game.Wait(1);

        // The shop is looked for as well, since agreeing to the question about missing crystals
        // would lead there without costing anything.
        Assert.Equal((crystals, null), (DataManage.Player.coin, game.Find<CommonShopUI>()));
        Assert.DoesNotContain(game.Line.Requests, request => Purchases.Contains(request.Path));
    });

    // A purchase that was made in time stays, and no second one follows.
    [Theory]
    [InlineData("a stage's standby screen", false)]
    [InlineData("a stage's standby screen", true)]
    [InlineData("a stage's result", false)]
    [InlineData("a stage's result", true)]
    [InlineData("a boss", false)]
    [InlineData("a boss", true)]
    [InlineData("the arena", false)]
    [InlineData("the arena", true)]
    public void AfterAPurchaseInTimeNothingMoreIsSold(string name, bool isPurchaseUnderWay) => Journey.Play(game =>
    {
        var way = Ways[name];
        way.Come(game);
        var crystals = DataManage.Player.coin;
        game.Tap(way.Button);
        // The last question is held back, so that the line can be slowed before the answer that
        // buys.
        foreach (var question in way.Questions[..^1]) game.Answer(question);
        // Keeps the purchase unanswered for a while, so that the end can fall between the player's
        // answer and the server's.
        game.Line.Delay = 0.5;
        game.Answer(way.Questions[^1]);
        if (isPurchaseUnderWay) way.End(game);
        // The fall in crystals shows that the purchase has arrived. The delay has to last until
        // then.
        game.WaitUntil(() => DataManage.Player.coin < crystals);
        game.Line.Delay = 0;
        if (!isPurchaseUnderWay) way.End(game);
        game.Wait(1);
        // Some ways leave a message open after the purchase, which has to be closed before the
        // button can be pressed again.
        if (game.Find<MessageBox>() != null) game.Tap("MessageBox/enterBtn");

        game.Tap(way.Button);
        game.Answer(way.Reason);
        game.Wait(1);
        // Exactly one price of 50 is gone: the purchase in time is not given back, and the second
        // press costs nothing.
        Assert.Equal(crystals - 50, DataManage.Player.coin);
        Assert.Single(game.Line.Requests, request => Purchases.Contains(request.Path));
    });

    private static void LetItsTimeRunOut(Journey game)
    {
        // The server's clock and the host's date move by the same amount, so that both sides agree
        // that the end has come.
        game.Server.Now = game.Server.Now.AddMinutes(MinutesLeft);
        game.Host.StartDate = game.Host.StartDate.AddMinutes(MinutesLeft);
        game.Wait(0.1);
    }

    private static void LetTheMatesCalmIt(Journey game)
    {
        // Taken from the client's own list, so the raid must have been loaded there and must hold
        // a boss that can still be fought.
        var boss = RaidEventManager.GetInstance().cache[RaidEventStatus.canFight][0].id.ToInt();
        game.Arrange(draft => draft.StrikeBoss(draft.RaidMates()[0], boss));
    }

    private static void LetTheMatesCalmItUnheard(Journey game)
    {
        // The line is cut before the strike and mended after it, so the player cannot hear of the
        // calmed boss at the moment it happens and has to learn of it afterwards.
        game.Line.State = LineState.Cut;
        game.Host.Sleep(30);
        LetTheMatesCalmIt(game);
        game.Host.Sleep(30);
        game.Line.State = LineState.Working;
        game.Wait(5);
    }

    private static void BeSentAway(Journey game)
    {
        game.Arrange(Clubs.BeSentAway);
        // Waits until the client itself knows that it has no guild, because the button goes with
        // that news.
        game.WaitUntil(() => DataManage.Player.societyId == 0);
    }

    private static void EnterTheWeekdayStages(Journey game)
    {
        // Set before the start, so that the player begins at 23:55 on Wednesday, when the stages
        // are still listed.
        game.Server.Now = Thursday.AddMinutes(-MinutesLeft);
        game.StartAs(Prepared.MidGame);
        game.OpenMap();
        game.Tap("FesStageBtn");
        game.Tap("MOUTAIN STAGE/Minddle");
        game.Tap("titleScrollRect/=水曜の水族館");
        game.WaitForControl("=水曜の水族館 初級");
        // Emptied last, so that the next press meets the lack of stamina.
        SetStamina(game, 0);
    }

    private static void EnterWithAFullBox(Journey game)
    {
        EnterTheWeekdayStages(game);
        // Changed on the client alone. With the box full the question about room comes up in place
        // of the one about stamina.
        DataManage.Player._unitGridNum = 5;
    }

    private static void PrepareForTheStage(Journey game)
    {
        EnterTheWeekdayStages(game);
        // The ticket asks for stamina too, so it is filled to get past it and emptied again on the
        // standby screen.
        SetStamina(game, DataManage.Player.StaminaCap);
        game.Tap("=水曜の水族館 初級");
        game.WaitForControl("StartBattleBtn");
        SetStamina(game, 0);
    }

    private static void WinTheStage(Journey game)
    {
        PrepareForTheStage(game);
        // The fight has to be paid for before there is a result. Afterwards the stamina is
        // emptied, so that the restart button meets the lack.
        SetStamina(game, DataManage.Player.StaminaCap);
        game.Tap("StartBattleBtn");
        game.WinToResult();
        SetStamina(game, 0);
    }

    private static void ComeToTheWall(Journey game)
    {
        game.StartInGuild(draft =>
        {
            // The boss has as many minutes left as LetItsTimeRunOut takes away, and with no raid
            // energy the player must buy some to fight.
            draft.PlantBoss(draft.Player.Id, RaidNights.Kankan, minutesLeft: MinutesLeft);
            draft.Player.RaidEnergy = new(0, draft.Now);
        });
        game.OpenRaidWall();
    }

    private static void PrepareForTheBoss(Journey game)
    {
        ComeToTheWall(game);
        // The energy is still zero from the wall. This button opens the standby screen without it,
        // and the lack shows at the start button there.
        game.Tap("btnFight");
        game.WaitForControl("StartBattleBtn");
    }

    private static void EnterTheArena(Journey game)
    {
        game.Server.Now = SundayNight.AddMinutes(-MinutesLeft);
        game.StartAs(Prepared.MidGame, draft => draft.Player.ArenaEnergy = new(0, draft.Now));
        Entrances.ArenaLobby();
        game.WaitForControl("StartBtn");
    }

    private static void ComeToTheDraws(Journey game)
    {
        // The account was created 71 hours and 55 minutes ago, so its 72 hours end in five
        // minutes.
        game.StartAs(Prepared.PastTutorial, draft => draft.Player.Created = SoonToEnd(draft, hours: 72));
        game.Tap("GachaBtn");
        game.WaitForControl("CrystalCont/Button");
        DataManage.Player._unitGridNum = 5;
    }

    private static void EnterTheTimeSale(Journey game)
    {
        // Drawn 5 hours and 55 minutes ago, with a single offer, which is therefore item_0. The
        // question about room has to come from the prepared account, as nothing here shrinks the
        // box.
        game.StartAs(Prepared.Full, draft =>
            draft.Player.Set(new Lineup { Drawn = SoonToEnd(draft, hours: 6), Offers = [Ashidashi], Bought = [] }));
        game.Tap("ShopBtn");
        game.WaitForControl("item_0");
    }

    private static void OpenTheMail(Journey game)
    {
        game.StartAs(Prepared.Full, draft =>
        {
            Daybook.EmptyTheBox(draft);
            Daybook.GetMail(draft, "10-100411-1");
            var mails = draft.Player.State<MailBox>().Mails;
            // The record is copied with a new time and must be put back into the list. Lapses is
            // the end itself and not a beginning, hence zero hours.
            mails[0] = mails[0] with { Lapses = SoonToEnd(draft, hours: 0) };
        });
        game.Tap("PresentBtn");
        game.WaitForControl("GetBtn");
    }

    private static void Impoverish(Journey game, Action<Journey> come)
    {
        // The arrival comes first, because it starts the game with a prepared account whose
        // crystals are then taken away.
        come(game);
        game.Arrange(draft =>
        {
            draft.Player.FreeCrystals = 0;
            draft.Player.PaidCrystals = 0;
        });
        // The client's count is set along with the account's, so that the press already finds too
        // few crystals.
        DataManage.Player.coin = 0;
    }

    private static void SetStamina(Journey game, int stamina)
    {
        // Account and client get the same value, so that neither side takes the other to be wrong
        // about what is lacking.
        game.Arrange(draft => draft.Player.Stamina = new(stamina, draft.Now));
        DataManage.Player.missionEn = stamina;
    }

    // The time at which something that lasts so many hours must have begun, to end in a few minutes.
    private static long SoonToEnd(Draft draft, double hours) =>
        draft.Now + (long)(TimeSpan.FromMinutes(MinutesLeft) - TimeSpan.FromHours(hours)).TotalMilliseconds;

    // How a player comes to buy what something takes, and how that something comes to its end.
    // Come: Brings the player to the button a few minutes before the end. The player lacks what a press on the button takes.
    // Reason: The key of the text that says why it is too late.
    // Questions: The keys of the questions from the button to the purchase.
    private sealed record Way(Action<Journey> Come, string Button, string Reason, params string[] Questions)
    {
        /// <summary>
        /// Time runs out unless an entry of the table sets another end, as those for calmed bosses
        /// and for leaving the guild do.
        /// </summary>
        public Action<Journey> End { get; init; } = LetItsTimeRunOut;

        /// <summary>Whether the button disappears at the end, so that nobody can press it any more.</summary>
        public bool GoesByItself { get; init; }
    }
}
