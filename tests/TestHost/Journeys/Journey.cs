using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Yorunami.Protocol;

namespace Yorunami.TestHost;

/// <summary>
/// Runs the whole game against a server in the same process, by the test's clock, and plays it with the hands of a person.
/// </summary>
public sealed partial class Journey : IDisposable
{
    /// <summary>The line in a failure's message that is followed by the tree of the screen and the end of the log.</summary>
    public const string OutlineHeading = "On the screen:";

    private const double Patience = 30;

    private readonly List<Companion> companions = [];

    /// <summary>Starts the game on a profile, which may be that of an earlier start.</summary>
    public Journey(TestServer server, string profileFolder)
    {
        Server = server;
        var options = new HostOptions
        {
            ProfileFolder = profileFolder, ProfilesFolder = Path.GetDirectoryName(profileFolder),
            BuiltInFolder = Path.Combine(Folders.Content, "builtin"),
        };
        Host = new HeadlessHost(options) { StartDate = server.Now.UtcDateTime };
        Line = new MemoryLine(server);
        ClientProgram.TryShowFirstPicture();
        ClientProgram.Start();
        WatchScenes();
    }

    public HeadlessHost Host { get; }
    public TestServer Server { get; }
    public MemoryLine Line { get; }

    /// <summary>
    /// A condition that ends the story. Once it holds, the next wait throws an <see cref="OperationCanceledException"/>.
    /// </summary>
    public Func<bool>? BreaksOffWhen { get; set; }

    /// <summary>
    /// Runs in every frame in which the story waits for something, to deal with what turns up by itself. It may wait too, and
    /// isn't run again meanwhile.
    /// </summary>
    public Action? Meanwhile { get; set; }

    /// <summary>Plays a new installation against a new server. An error in the log fails the test.</summary>
    public static void Play(Action<Journey> story)
    {
        using var installation = new Installation();
        installation.Play(story);
    }

    /// <summary>Lets time pass.</summary>
    public void Wait(double seconds)
    {
        var frames = (int)Math.Ceiling(seconds / Host.OrdinaryFrame - 1e-6);
        Host.RunUntil(() =>
        {
            BreakOffIfDue();
            return false;
        }, frames);
    }

    /// <summary>Puts the machine to sleep, and with it the game and the server.</summary>
    public void Sleep(double seconds)
    {
        Server.Sleep(TimeSpan.FromSeconds(seconds));
        Host.Sleep(seconds);
    }

    /// <summary>Moves the time forward at once, for the game and the server.</summary>
    public void SkipAhead(TimeSpan time)
    {
        Server.Now += time;
        GlobalManager.GetInstance().SynchronousTime(Server.Now.ToUnixTimeMilliseconds());
    }

    /// <summary>Halts this program for some seconds, while the server and the other players go on.</summary>
    public void StandStill(double seconds)
    {
        for (var frame = 0; frame < seconds / Host.OrdinaryFrame; frame++)
        {
            Server.Advance(TimeSpan.FromSeconds(Host.OrdinaryFrame));
            companions.ForEach(companion => companion.GoOnAlone());
        }

        Host.Freeze(seconds);
    }

    public void WaitUntil(
        Func<bool> condition, double seconds = Patience, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var frames = (int)(seconds / Host.OrdinaryFrame);
        var holds = Host.RunUntil(() =>
        {
            BreakOffIfDue();
            if (condition()) return true;

            RunMeanwhile();
            return false;
        }, frames);
        if (!holds) throw Failure($"Waited {seconds} s in vain for: {what}");
    }

    /// <summary>
    /// Puts the machine to sleep, so that what was sent shortly before gets no answer. Ends when the game has logged in again.
    /// </summary>
    public void SleepWhileTheLineBreaks(double seconds)
    {
        var logins = Logins();
        Line.State = LineState.Cut;
        Host.Sleep(seconds);
        Line.State = LineState.Working;
        WaitUntil(() => Logins() > logins && NoReturnSendServiceAPI.isLoginSuccess, what: "a new login");

        int Logins() => Line.Requests.Count(request => request.Path == ApiPaths.PLAYER_LOGIN);
    }

    /// <summary>
    /// Waits until the game has sent a request of this class, and gives it this answer in place of the server's.
    /// </summary>
    public void Forge<T>(JsonObject answer) where T : ServiceAPI =>
        WaitFor<T>().Grant(new ResponseModel(new JsonObject
        {
            ["API_INFO"] = answer,
            ["UPDATE_INFO"] = new JsonObject(),
            ["SYSTEM_INFO"] = new JsonObject(),
        }.ToJsonString()));

    /// <summary>Waits until a component of this type is on the screen, and returns it.</summary>
    public T WaitFor<T>(double seconds = Patience) where T : class
    {
        WaitUntil(() => Find<T>() != null, seconds, typeof(T).Name);
        return Find<T>()!;
    }

    /// <summary>Waits until a text on the screen contains these words.</summary>
    public void WaitForText(string words, double seconds = Patience) =>
        WaitUntil(() => Shows(words), seconds, $"the text {words}");

    public bool Shows(string words) => All<Text>().Any(text => text.IsRunning && text.Value.Contains(words));

    public T? Find<T>() where T : class => All<T>().FirstOrDefault();

    /// <summary>The components of the active objects, in tree order.</summary>
    public IEnumerable<T> All<T>() where T : class => Fingers.Active<T>();

    /// <summary>Runs this work at the very end of every frame from now on.</summary>
    public void EveryFrame(Action work)
    {
        using var turn = Host.Enter();
        _ = new FrameEnd(work);
    }

    /// <summary>Brings a second prepared player to their home screen, in a game of their own on the same server.</summary>
    public Companion Join(Prepared kind, string name, Action<Draft>? arrange = null)
    {
        var companion = new Companion(this, Server.Prepare(kind, arrange, name));
        companions.Add(companion);
        StartCompanion(companion, companion.Account);
        return companion;
    }

    /// <summary>
    /// Starts a second game beside this one, on a device that may outlast the journey. The game has yet to run its first frame.
    /// </summary>
    public Companion StartBeside(PreparedAccount account, Installation installation)
    {
        companions.Add(new Companion(this, account, installation));
        return companions[^1];
    }

    /// <summary>Removes errors from the log that the story has provoked, and fails if no error contains this text.</summary>
    public void ExpectErrors(string containing)
    {
        if (Host.Errors.RemoveAll(entry => entry.ToString().Contains(containing)) == 0)
            throw Failure($"No error says: {containing}");
    }

    public void Dispose()
    {
        companions.ForEach(companion => companion.Dispose());
        Host.Dispose();
    }

    public void DemandCleanLog()
    {
        if (Host.Errors.Count > 0) throw Failure("The game logged errors");
        companions.ForEach(companion => companion.Do(game => game.DemandCleanLog()));
    }

    /// <summary>
    /// Makes an exception that tells what went wrong, with the errors, the tree of the screen and the log's end.
    /// </summary>
    public InvalidOperationException Failure(string what) => new(string.Join('\n',
    [
        what,
        "Errors:", .. Host.Errors.Select(entry => entry.ToString()).Distinct().Take(5),
        OutlineHeading, .. Scenes.Roots.SelectMany(root => Outline(root, 0)),
        "The log's end:", .. Host.Log.TakeLast(12).Select(entry => entry.Text),
    ]));

    private void BreakOffIfDue()
    {
        if (BreaksOffWhen?.Invoke() == true) throw new OperationCanceledException();
    }

    private void RunMeanwhile()
    {
        if (Meanwhile is not { } work) return;

        Meanwhile = null;
        try
        {
            work();
        }
        finally
        {
            Meanwhile = work;
        }
    }

    private static void StartCompanion(Companion companion, PreparedAccount account) =>
        companion.Do(game => game.StartAs(account));

    private static IEnumerable<string> Outline(SceneObject thing, int depth)
    {
        if (!thing.IsActive) return [];
        var words = thing.Get<Text>() is { } text ? $" \"{text.Value.ReplaceLineEndings(" ")}\"" : "";
        var below = thing.Children.SelectMany(child => Outline(child, depth + 1)).ToList();
        var matters = below.Count > 0 || words != "" || thing.Get<IClickHandler>() != null || thing.Get<GameView>() != null;
        return matters ? [new string(' ', 2 * depth) + thing.Name + words, .. below] : [];
    }

    private sealed class FrameEnd : HostService
    {
        public FrameEnd(Action work) => RunIn(FramePhase.Housekeeping, work);
    }
}
