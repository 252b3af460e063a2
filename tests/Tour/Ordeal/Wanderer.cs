using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>
/// A simulated player who knows the tour: goes to a stop chosen by chance, does what can be done there, and then taps about
/// without a plan.
/// </summary>
/// <param name="damaged">The names of the player's files that the game may find damaged.</param>
internal sealed partial class Wanderer(Journey game, PreparedAccount account, string[] damaged, int seed)
{
    /// <summary>The line of the chronicle that says that the player's program has ended.</summary>
    public const string HasQuit = "quits: the program has ended";

    /// <summary>
    /// The error that a client logs in a match when somebody's line is slower than a match allows. Townspeople's clients log it
    /// too.
    /// </summary>
    public const string LateCommand = "A battle command came too late";

    private const double LongestWay = 400, LongestStart = 300;

    // The buttons that lead from the program's start to the home screen.
    private static readonly string[] WaysIn =
    [
        "SimpleMessageBox/okBtn", "MessageBox/enterBtn", "AbPreLoadPopup/b2", "btnCheck", "btnAgree", "alert/btn", "btnLogo",
        "btnStory",
    ];

    // Words of the errors that a game logs when its line or its server fails.
    private static readonly string[] Outages =
        ["closed the connection", "connection is unavailable", "The line is cut", "Nobody listens", "timed out", "WaitTimeout",
        "No connection", "No data", "not find file", "DownloadError", LateCommand];

    // The texts of the boxes that lead nowhere but back to the title.
    private static readonly string[] EndsOfALogin = ["wangluocuowu", "jintiandedenglujianglikelingqu"];

    // The ways to those stops that hands alone can reach from the home screen.
    private static readonly Route[] Routes = [.. Itinerary.All.Select(stop => new Route(stop))
        .Where(route => route is { StartsAtHome: true, Legs: not [] } && route.Legs.All(leg => leg.IsByHand))];

    private readonly Random random = new(seed);

    // The player's friends and guild on the server at the moment of a login. Null unless the last request was a login.
    private List<string>? tiesAtLogin;

    /// <summary>What the player has done and met, a line for each thing. They go into the ordeal's chronicle.</summary>
    public List<string> Lines { get; } = [];

    public void Install() => game.Install(account);

    /// <summary>Goes from the home screen to a stop and plays about there, while the line may fail.</summary>
    public void Roam()
    {
        var route = Routes[random.Next(Routes.Length)];
        var meetsTrouble = random.Next(3) == 0;
        var trouble = meetsTrouble ? Clock.RealTime + random.NextDouble() * 15 : double.MaxValue;
        var end = Clock.RealTime + LongestWay;
        var standstills = new Standstills(game, new Random(random.Next()), Lines);
        game.BreaksOffWhen = () =>
        {
            standstills.Move();
            if (Clock.RealTime > trouble) trouble = Clock.RealTime + TroubleTheLine();
            return Clock.RealTime > end || !game.Host.IsPlaying;
        };
        Lines.Add($"{Follow(route)}, at {Clock.RealTime:0.00}");

        // The monkey has a time limit of its own.
        end = double.MaxValue;
        Romp();
        game.BreaksOffWhen = null;
        game.Line.Mend();
        game.Line.Requests.Clear();
    }

    /// <summary>
    /// Finds the way home from wherever the game is, through a login if need be. Client and server must then agree on the
    /// player's belongings.
    /// </summary>
    public void ComeHome()
    {
        game.Line.Wiretap = CompareTiesAtLogin;
        var end = Clock.RealTime + LongestStart;
        while (game.Host.IsPlaying && !IsAtHome())
        {
            if (Clock.RealTime > end) throw game.Failure($"No way led home in {LongestStart} s");
            if (HasLostAccount()) throw game.Failure("The account is lost");
            if (IsStarting()) GoOnStarting();
            else Ways.SearchForHome(game);
            game.Wait(1);
            ExcuseErrors();
        }

        game.Line.Wiretap = null;
        ExcuseErrors();
        if (!game.Host.IsPlaying)
        {
            Lines.Add(HasQuit);
            return;
        }

        var differences = Agreement.Differences(game);
        if (differences.Count > 0) throw game.Failure(string.Join('\n', differences));
    }

    /// <summary>Tries to log in at a server that doesn't know the player. The account must outlast that.</summary>
    public void KnockInVain()
    {
        var end = Clock.RealTime + LongestStart;
        while (!game.IsAsked(ApiInfoCode.UnknownAccount))
        {
            if (Clock.RealTime > end) throw game.Failure("Nobody says that the account is unknown");
            GoOnStarting();
            game.Wait(1);
        }

        if (HasLostAccount()) throw game.Failure("The account is lost");
        ExcuseErrors();
    }

    /// <summary>
    /// Takes the errors out of the log that name an outage or a damaged file. Fails if any others are there.
    /// </summary>
    public void ExcuseErrors()
    {
        game.Host.Errors.RemoveAll(entry => Outages.Concat(damaged).Any(entry.ToString().Contains));
        if (game.Host.Errors.Count > 0) throw game.Failure("The game logged errors");
    }

    // Whether the player can't go on because the server doesn't answer or the login has ended.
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

    // Fails if the client has other friends or another guild after a login than the server. To be called for each request: the
    // first one after a login shows that the client has read the login's reply.
    private void CompareTiesAtLogin(QVMRequest request, ServerEnd connection)
    {
        var before = tiesAtLogin;
        tiesAtLogin = request.Path == ApiPaths.PLAYER_LOGIN ? Agreement.Ties(game.Server, account.PlayerId) : null;
        if (before is null || !NoReturnSendServiceAPI.isLoginSuccess || DataManage.Player.playerId != account.PlayerId) return;

        // If the server has changed them since the login, the client needn't know that yet.
        var now = Agreement.Ties(game.Server, account.PlayerId);
        if (!before.SequenceEqual(now)) return;

        var differences = Agreement.Between(Agreement.BelievedTies(), before);
        if (differences.Count > 0) throw new InvalidOperationException(string.Join("; ", differences));
        Lines.Add("logins compared: friends and guild");
    }

    private bool HasLostAccount() =>
        Cookies.GetInstance().GetUserLocalCacheByName("verificationCode") != account.Code
        || Cookies.GetInstance().GetUserLocalCacheByName("playerId") != $"{account.PlayerId}";

    // Tries to reach a stop. The line may fail on the way, and the player may lack what the stop needs.
    // Returns what came of it, for the chronicle.
    private string Follow(Route route)
    {
        var stop = route.Way[^1];
        try
        {
            GoTo(stop);
            return $"stops: {stop}";
        }
        catch (OperationCanceledException)
        {
            return $"stops given up: {stop}";
        }
        catch (Exception obstacle)
        {
            var place = $"{obstacle.Message.Split('\n')[0]}, on {ViewController.GetInstance().Peek()?.Owner.Name}";
            return $"stops {(IsCutOff ? "cut off" : "not on offer")}: {stop}, {place}";
        }
    }

    // Goes from the home screen to a stop, and does one of the drills there.
    private void GoTo(Stop stop)
    {
        new Visit(game, stop).ComeFromHome();
        var drills = stop.Requests.FindAll(drill => drill.IsByHand);
        if (drills.Count > 0) drills[random.Next(drills.Count)].Do(game);
        if (game.Find<BattleMain>() != null && random.Next(4) > 0) SitThroughTheBattle();
    }

    private void SitThroughTheBattle()
    {
        game.WaitForControls();
        game.PlayAlong();
        var before = ViewController.GetInstance().Peek();
        game.WaitUntil(() => ViewController.GetInstance().Peek() != before, LongestWay);
    }

    // Taps about without a plan.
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

    // Makes the line fail or delay everything. If it does so already, it works again.
    // Returns the seconds until the line changes again.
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
