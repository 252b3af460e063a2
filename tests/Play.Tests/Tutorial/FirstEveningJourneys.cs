using Yorunami.Server;
using Yorunami.Tour;
using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Play.Tests;

/// <summary>
/// The tutorial, interrupted at random steps, as by a broken line, a closed window or a sleep of the machine. The player gets
/// through it all the same, and gets each gift once.
/// </summary>
public sealed class FirstEveningJourneys(ITestOutputHelper output)
{
    // The most taps between two interruptions.
    private const int LongestPeace = 20;

    // Buttons that lead on though no finger points at them.
    private static readonly string[] WaysOn = ["MessageBox/enterBtn", "resendBtn", "btnLogo", "alert/btn", "btnStory"];

    // Words from the errors that the interruptions cause.
    private static readonly string[] Outages = ["closed the connection", "connection is unavailable", "The line is cut",
        "The line broke", "refused with 903", "WaitTimeout", "No connection."];

    private static readonly (string Name, Action<Journey> Happen)[] Events =
    [
        ("killed", game => game.Host.Quit()),
        ("window closed", game => game.Host.CloseWindow()),
        ("line broken", game => game.Line.Break()),
        ("line cut for a minute", CutLine),
        ("server restarted", game => game.Server.Restart()),
        ("asleep for a minute", game => game.Sleep(60)),
        ("asleep for ten hours", game => game.Sleep(36_000)),
        ("next request refused", game => Strike(game, Mishap.Refused)),
        ("next request late", game => Strike(game, Mishap.Late)),
        ("next request lost", game => Strike(game, Mishap.Lost)),
        ("a box comes", _ => MessageBoxManage.Tell("guildkaifangle")),
        ("clock put back", game => TurnClock(game, hours: -9)),
        ("clock put on", game => TurnClock(game, hours: 9)),
        ("clock a year behind", game => TurnClock(game, hours: -366 * 24)),
        ("clock a year ahead", game => TurnClock(game, hours: 366 * 24)),
        ("double clicks", game => game.DoubleClickSeconds = 0.2),
        ("Esc", game => game.Press(Key.Escape)),
        ("Enter", game => game.Press(Key.Enter)),
    ];

    private readonly List<string> course = [];

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, LongRun.IsOn ? 100 : 2)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void ThePlayerGetsThroughTheTutorial(int seed)
    {
        using var installation = new Installation();
        var server = installation.Server;
        var random = new Random(seed);

        // A few minutes before four o'clock, when a new day begins in the middle of the tutorial.
        server.Now = new DateTimeOffset(2026, 4, 2, 3, 59, 0, TimeSpan.FromHours(9)).AddMinutes(-random.Next(8));
        var account = server.Prepare(Prepared.New);
        installation.Play(game => game.StartAs(account));

        Sit(installation, game => GetFree(game, random));

        var gifts = server.Read(account.PlayerId, GiftsOf);
        Assert.All(gifts, times => Assert.InRange(times, 0, 1));
        Assert.InRange(gifts.Count(times => times == 0), 0, course.Count(name => name.Contains("refused")));
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void EachScreenExplainsItselfOnce(int seed)
    {
        using var installation = new Installation();
        var random = new Random(seed);
        var putAway = new HashSet<GuidePageType>();
        var screens = GuidePageJourneys.Screens.ToArray();
        random.Shuffle(screens);
        var disturbed = new Queue<(GuidePageType Page, string Way)>(screens);
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            Inst.guideStep = 0;
        });

        Sit(installation, game =>
        {
            var screen = screens[0];
            game.EveryFrame(() =>
            {
                if (game.Find<TutorialGuideView>() is { isOpen: false, curAmValue: > 0 }) putAway.Add(screen.Page);
            });
            game.StartAsReturningPlayer();
            while (game.Host.IsPlaying && disturbed.TryDequeue(out screen))
            {
                Open(game, screen.Way, 4 * random.NextDouble());
                Disturb(game, random);
                ComeHome(game);

                // A request that was lost is missed only after ten seconds.
                game.Wait(11);
                ComeHome(game);
            }
        });

        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            foreach (var (page, way) in screens)
            {
                Open(game, way, 4);
                Assert.Equal(!putAway.Contains(page), Inst.view != null);
                ComeHome(game);
            }
        });

        static void Open(Journey game, string way, double seconds)
        {
            foreach (var control in way.Split(' ')) game.Tap(control);
            game.Wait(seconds);
        }
    }

    // Plays the story, and begins it again with a new start whenever the program has ended on the way.
    private static void Sit(Installation installation, Action<Journey> story)
    {
        var isOver = false;
        while (!isOver)
        {
            installation.Play(game =>
            {
                game.Host.OrdinaryFrame = 1.0 / 15;
                story(game);
                isOver = game.Host.IsPlaying;
                game.Host.Errors.RemoveAll(entry => Outages.Any(entry.ToString().Contains));
            });
        }
    }

    // How often the player has got each gift of the tutorial. A free draw that is still to come counts too.
    private static int[] GiftsOf(Player player) =>
    [
        Merits.Total(player, Merit.UnitTrained), Merits.Total(player, Merit.QuestWon),
        Merits.Total(player, Merit.UnitDrawn) + (player.State<GachaRecord>().HadTreat ? 0 : 1),
        player.Discs.Count(disc => disc.UnitId is not null), player.State<TakenMissions>().Achievements.Count,
    ];

    private static void ComeHome(Journey game)
    {
        while (game.Host.IsPlaying && !Ways.IsHome(game))
        {
            Ways.SearchForHome(game);
            if (game.Find<LogoManager>() == null) continue;
            game.Line.Wiretap = null;
            game.StartAsReturningPlayer();
        }
    }

    private static void CutLine(Journey game)
    {
        game.Line.State = LineState.Cut;
        game.Wait(60);
        game.Line.State = LineState.Working;
    }

    // Lets the next request meet this mishap, whichever request it is.
    private static void Strike(Journey game, Mishap mishap) => game.Line.Wiretap = (request, _) =>
    {
        game.Line.Mishaps[request.Path] = mishap;
        game.Line.Wiretap = null;
    };

    private static void TurnClock(Journey game, int hours)
    {
        game.Host.StartDate = game.Host.StartDate.AddHours(hours);
        game.Server.Now = game.Server.Now.AddHours(hours);
    }

    // Does what the tutorial asks for until it is over, and is interrupted again and again.
    private void GetFree(Journey game, Random random)
    {
        for (var tapsInPeace = random.Next(LongestPeace); !IsFree(); tapsInPeace--)
        {
            game.FollowFingerUntil(() => !game.Host.IsPlaying || IsFree() || game.IsFingerWaiting || WaysOn.Any(game.CanTap));
            if (!game.Host.IsPlaying) return;
            if (WaysOn.FirstOrDefault(game.CanTap) is { } control) game.TapAtOnce(control);
            else if (game.IsFingerWaiting) game.TapFinger();
            if (tapsInPeace > 0) continue;

            game.Wait(30 * Math.Pow(random.NextDouble(), 3));
            Disturb(game, random);
            tapsInPeace = random.Next(LongestPeace);
        }

        game.Line.Wiretap = null;
        ComeHome(game);
        if (game.Host.IsPlaying) Assert.Empty(Agreement.Differences(game));

        // A last step that was refused is saved when home is shown again.
        bool IsFree() => !isTutorial || (game.Find<MyPage>() != null && Ways.IsHome(game));
    }

    private void Disturb(Journey game, Random random)
    {
        var (name, happen) = random.GetItems(Events, 1)[0];
        course.Add(name);
        output.WriteLine($"{name}, {Clock.RealTime:0} s after the start, at {Inst.curStep} and \"{Inst.view?.word.Words}\"");
        happen(game);
    }
}
