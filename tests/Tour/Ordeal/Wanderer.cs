using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>
/// A monkey that knows the tour: it sets out for any stop, does what can be done there, and then loses its head.
/// </summary>
/// <param name="damaged">The names of the player's files that the game may find damaged.</param>
internal sealed partial class Wanderer(Journey game, PreparedAccount account, string[] damaged, int seed)
{
    public const string HasQuit = "quits: the program has ended";

    /// <summary>What a client in a match logs, a townsperson's too, when somebody's line is slower than a match allows.</summary>
    public const string LateCommand = "A battle command came too late";

    private const double LongestWay = 400, LongestStart = 300;

    private static readonly string[] WaysIn =
    [
        "SimpleMessageBox/okBtn", "MessageBox/enterBtn", "AbPreLoadPopup/b2", "btnCheck", "btnAgree", "alert/btn", "btnLogo",
        "btnStory",
    ];

    private static readonly string[] Outages =
        ["closed the connection", "connection is unavailable", "The line is cut", "Nobody listens", "timed out", "WaitTimeout",
        "No connection", "No data", "not find file", "DownloadError", LateCommand];

    /// <summary>The boxes whose only way leads back to the title.</summary>
    private static readonly string[] EndsOfALogin = ["wangluocuowu", "jintiandedenglujianglikelingqu"];

    private static readonly Route[] Routes = [.. Itinerary.All.Select(stop => new Route(stop))
        .Where(route => route is { StartsAtHome: true, Legs: not [] } && route.Legs.All(leg => leg.IsByHand))];

    private readonly Random random = new(seed);
    private List<string>? tiesAtLogin;

    /// <summary>For the chronicle.</summary>
    public List<string> Lines { get; } = [];

    public void Install() => game.Install(account);

    /// <summary>From home.</summary>
    public void Roam()
    {
        var route = Routes[random.Next(Routes.Length)];
        var trouble = Clock.RealTime + (random.Next(3) == 0 ? random.NextDouble() * 15 : 1e9);
        var end = Clock.RealTime + LongestWay;
        var standstills = new Standstills(game, new Random(random.Next()), Lines);
        game.BreaksOffWhen = () =>
        {
            standstills.Move();
            if (Clock.RealTime > trouble) trouble = Clock.RealTime + TroubleTheLine();
            return Clock.RealTime > end || !game.Host.IsPlaying;
        };
        Lines.Add($"{Follow(route)}, at {Clock.RealTime:0.00}");
        end = double.MaxValue;
        Romp();
        game.BreaksOffWhen = null;
        game.Line.Mend();
        game.Line.Requests.Clear();
    }

    /// <summary>From wherever the game is, through a login if need be. At home, client and server must agree.</summary>
    public void ComeHome()
    {
        game.Line.Wiretap = CompareTiesAtLogin;
        for (var end = Clock.RealTime + LongestStart; game.Host.IsPlaying && !IsAtHome(); ExcuseErrors())
        {
            if (Clock.RealTime > end) throw game.Failure($"No way led home in {LongestStart} s");
            if (HasLostAccount()) throw game.Failure("The account is lost");
            if (IsStarting()) GoOnStarting();
            else Ways.SearchForHome(game);
            game.Wait(1);
        }

        game.Line.Wiretap = null;
        ExcuseErrors();
        if (!game.Host.IsPlaying) Lines.Add(HasQuit);
        else if (Agreement.Differences(game) is [_, ..] differences) throw game.Failure(string.Join('\n', differences));
    }

    /// <summary>To a server that doesn't know the player. The account must outlast that.</summary>
    public void KnockInVain()
    {
        for (var end = Clock.RealTime + LongestStart; !game.IsAsked(ApiInfoCode.UnknownAccount); game.Wait(1))
        {
            if (Clock.RealTime > end) throw game.Failure("Nobody says that the account is unknown");
            GoOnStarting();
        }

        if (HasLostAccount()) throw game.Failure("The account is lost");
        ExcuseErrors();
    }

    /// <summary>An outage or a damaged file may be named in the log. Anything else there is a fault.</summary>
    public void ExcuseErrors()
    {
        game.Host.Errors.RemoveAll(entry => Outages.Concat(damaged).Any(entry.ToString().Contains));
        if (game.Host.Errors.Count > 0) throw game.Failure("The game logged errors");
    }

    private bool IsCutOff => game.Line.State != LineState.Working || !game.Server.IsRunning || Ways.IsBusy
        || !NoReturnSendServiceAPI.isLoginSuccess || EndsOfALogin.Any(game.IsAsked);

    private bool IsAtHome() => game.Find<MyPage>() != null && Ways.IsHome(game) && NoReturnSendServiceAPI.isLoginSuccess;

    private bool IsStarting() =>
        game.Find<LogoManager>() != null || game.Find<StartUpSelect>() != null || !NoReturnSendServiceAPI.isLoginSuccess;

    private void GoOnStarting()
    {
        if (WaysIn.FirstOrDefault(game.CanTap) is { } control) game.TapAtOnce(control);
        else if (Fingers.Controls().Any()) game.PressBack();
        if (game.CanTap("btnAgree")) game.TapAtOnce("btnAgree");
    }

    // The first request behind a login shows that its reply has been read.
    private void CompareTiesAtLogin(QVMRequest request, ServerEnd connection)
    {
        var before = tiesAtLogin;
        tiesAtLogin = request.Path == ApiPaths.PLAYER_LOGIN ? Agreement.Ties(game.Server, account.PlayerId) : null;
        if (before is null || !NoReturnSendServiceAPI.isLoginSuccess || DataManage.Player.playerId != account.PlayerId) return;
        if (!before.SequenceEqual(Agreement.Ties(game.Server, account.PlayerId))) return;
        if (Agreement.Between(Agreement.BelievedTies(), before) is [_, ..] differences)
            throw new InvalidOperationException(string.Join("; ", differences));
        Lines.Add("logins compared: friends and guild");
    }

    private bool HasLostAccount() =>
        Cookies.GetInstance().GetUserLocalCacheByName("verificationCode") != account.Code
        || Cookies.GetInstance().GetUserLocalCacheByName("playerId") != $"{account.PlayerId}";

    /// <returns>What came of it. The line may fail on the way, and the player may lack what the stop needs.</returns>
    private string Follow(Route route)
    {
        try
        {
            Walk(route);
            return $"stops: {route.Way[^1]}";
        }
        catch (OperationCanceledException)
        {
            return $"stops given up: {route.Way[^1]}";
        }
        catch (Exception obstacle)
        {
            var place = $"{obstacle.Message.Split('\n')[0]}, on {ViewController.GetInstance().Peek()?.Owner.Name}";
            return $"stops {(IsCutOff ? "cut off" : "not on offer")}: {route.Way[^1]}, {place}";
        }
    }

    private void Walk(Route route)
    {
        new Visit(game, route.Way[^1]).ComeFromHome();
        if (route.Way[^1].Requests.FindAll(drill => drill.IsByHand) is [_, ..] drills) drills[random.Next(drills.Count)].Do(game);
        if (game.Find<BattleMain>() != null && random.Next(4) > 0) SitThroughTheBattle();
    }

    private void SitThroughTheBattle()
    {
        game.WaitForControls();
        game.PlayAlong();
        var before = ViewController.GetInstance().Peek();
        game.WaitUntil(() => ViewController.GetInstance().Peek() != before, LongestWay);
    }

    private void Romp()
    {
        try
        {
            new Monkey(game, random.Next()) { Excuse = ExcuseErrors }.Play(random.Next(3, 30));
        }
        catch (OperationCanceledException)
        {
            // The program has ended.
        }
    }

    /// <returns>The seconds until the line changes again.</returns>
    private double TroubleTheLine()
    {
        var line = game.Line;
        if (line.State != LineState.Working || line.Delay > 0)
        {
            line.Mend();
            return random.Next(20, 200);
        }

        line.State = random.GetItems(Enum.GetValues<LineState>(), 1)[0];
        line.Delay = line.State == LineState.Working ? 0.1 + 3 * random.NextDouble() : 0;
        Lines.Add($"line faults: {line.State}, {line.Delay:0.0} s each way, at {Clock.RealTime:0.00}");
        return 0.1 + 25 * random.NextDouble();
    }
}
