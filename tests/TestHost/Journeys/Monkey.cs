namespace Yorunami.TestHost;

/// <summary>A player without a plan: taps what can be tapped, often several times, drags, types and presses Escape.</summary>
public sealed class Monkey(Journey game, int seed)
{
    private const double LongestStay = 240;
    private const int ActsPerOutage = 250;

    private static readonly string[] OutageErrors = ["closed the connection", "the socket connection is unavailable"];
    private static readonly string[] Words = ["ハルト", "よるなみ放送局の新人です", "a b", "🎵", "<b>", "{0}", "abcd1234", "　"];

    private readonly Random random = new(seed);
    private readonly Queue<string> lastDeeds = new();
    private string place = "";
    private double secondsInPlace;

    /// <summary>The names of all views that have been on the screen.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>Whether the server is killed and started again now and then.</summary>
    public bool PullsThePlug { get; init; }

    /// <summary>Removes from the log the errors that the test itself has provoked.</summary>
    public Action? Excuse { get; init; }

    public double SecondsPlayed { get; private set; }

    /// <summary>
    /// Plays until the time is up or the game has quit. Fails if the game logs an error, or if nothing leads out of a screen.
    /// </summary>
    public void Play(double seconds)
    {
        while (SecondsPlayed < seconds && game.Host.IsPlaying)
        {
            Act();
            var pause = random.Next(3) == 0 ? random.NextDouble() * 2 : random.NextDouble() * 0.25;
            game.Wait(pause);
            SecondsPlayed += pause;
            LookAround(pause);
        }
    }

    private void Act()
    {
        if (PullsThePlug && random.Next(ActsPerOutage) == 0) Do("server restart", game.Server.Restart);
        switch (random.Next(20))
        {
            case < 11: TapControl(times: 1); break;
            case < 14: TapControl(times: random.Next(2, 6)); break;
            case < 16: Do("Escape", () => game.Press(Key.Escape)); break;
            case 16: Do("tap anywhere", () => game.TapAt(Anywhere())); break;
            case 17: Do("drag", Drag); break;
            case 18: Do("wheel", () => InputFeed.Scroll(random.Next(-5, 6))); break;
            default: Do("type", Type); break;
        }
    }

    private void TapControl(int times)
    {
        var controls = Fingers.Controls().ToList();
        if (controls.Count == 0) return;
        var chosen = controls[random.Next(controls.Count)];

        // This button ends the program. Pressed as often as others, it would do so before the monkey got anywhere.
        var endsProgram = chosen.Path.Contains(nameof(ClearResourcePanel)) && chosen.Name == "enterBtn";
        if (endsProgram && random.Next(20) > 0) return;

        var point = chosen.Transform.ScreenRect.Centre;
        Do($"{times} x {chosen.Path}", () => game.TapAt(point, times));
    }

    // Replaces the old text, because a field full of refused characters would hold the monkey for ever.
    private void Type()
    {
        game.All<InputField>().FirstOrDefault(field => field.IsFocused)?.SelectAll();
        InputFeed.Type(Words[random.Next(Words.Length)]);
    }

    private void Drag()
    {
        InputFeed.MovePointer(Anywhere());
        InputFeed.Press();
        game.Host.StepFrames(2);
        InputFeed.MovePointer(Anywhere());
        game.Host.StepFrames(2);
        InputFeed.Release();
    }

    private Vector2 Anywhere() => new Vector2(random.NextSingle(), random.NextSingle()) * game.Host.Options.ScreenSize;

    private void Do(string name, Action deed)
    {
        lastDeeds.Enqueue($"{SecondsPlayed:0.00} {name}");
        if (lastDeeds.Count > 12) lastDeeds.Dequeue();
        deed();
    }

    private void LookAround(double secondsPassed)
    {
        var views = game.All<GameView>().Select(view => view.Owner.Name).ToList();
        Seen.UnionWith(views);
        var now = string.Join(' ', views);
        secondsInPlace = now == place ? secondsInPlace + secondsPassed : 0;
        place = now;
        if (PullsThePlug) game.Host.Errors.RemoveAll(entry => OutageErrors.Any(entry.Text.Contains));
        Excuse?.Invoke();
        if (game.Host.Errors.Count > 0) throw Failure("The game logged errors");
        if (secondsInPlace > LongestStay) throw Failure($"Nothing leads out of [{place}]");
    }

    private Exception Failure(string what) => game.Failure(string.Join('\n', [$"{what} (seed {seed})", .. lastDeeds]));
}
