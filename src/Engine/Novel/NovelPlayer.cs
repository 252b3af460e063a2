namespace Yorunami.Engine;

/// <summary>
/// Plays visual-novel scenarios: tables of commands, one table a label. It runs on unscaled time, so a paused game can
/// still tell a story. Its own object stays active; <see cref="screen"/> is all that it shows.
/// </summary>
public sealed class NovelPlayer : Component
{
    private const float FadeSeconds = 0.25f;
    private const int CommandsLoadedAhead = 10;

    [Wired] public NovelHost host = null!;
    [Wired] public NovelSounds sounds = null!;
    [Wired] public AlphaGroup screen = null!;
    [Wired] public NovelStage stage = null!;
    [Wired] public NovelReader reader = null!;

    /// <summary>Raised once at every end of a scenario, never inside <see cref="JumpTo"/>.</summary>
    public Signal Cleared { get; } = new();

    public NovelLibrary Library => field ??= new NovelLibrary(host);

    /// <summary>The label that plays or played last.</summary>
    public string Label { get; private set; } = "";

    public bool IsEnded { get; private set; } = true;

    /// <summary>Plays a scenario, in the place of any that is playing. An unknown one ends in the next frame.</summary>
    public void JumpTo(string label)
    {
        Clear();
        (Label, IsEnded) = (label, false);
        screen.Alpha = 0;
        screen.Owner.SetActive(true);
        StartRoutine(Play());
    }

    /// <summary>Ends at once. The clear notice comes even when nothing was playing.</summary>
    public void End()
    {
        host.OnEndingAtOnce();
        Finish();
    }

    public void StopSounds(float fadeSeconds) => sounds.StopAll(fadeSeconds);

    // However the commands fail, the scenario ends: the game is waiting for that.
    private IEnumerable<Wait> Play()
    {
        yield return Wait.For(Run());
        yield return Wait.NextFrame;
        if (screen.Alpha > 0) yield return Wait.For(Fade(0));
        Finish();
    }

    private IEnumerable<Wait> Run()
    {
        if (Library.Scenario(Label) is not { } commands) yield break;
        Fade(1);
        var beginsPage = true;
        foreach (var (index, command) in commands.Index())
        {
            foreach (var coming in commands.Skip(index).Take(CommandsLoadedAhead)) coming.LoadAhead(Library);
            if (beginsPage) host.OnPageBegins(command);
            command.Execute(this);
            yield return Wait.For(command.Last(this));
            beginsPage = command.EndsPage;
        }
    }

    private Tween Fade(float alpha)
    {
        Tween.KillAllOf(screen);
        return screen.TweenAlpha(alpha, FadeSeconds).Unscaled();
    }

    private void Finish()
    {
        Clear();
        IsEnded = true;
        screen.Owner.SetActive(false);
        Cleared.Invoke();
    }

    private void Clear()
    {
        host.OnEnding();
        StopRoutines();
        Tween.KillAllOf(screen);
        stage.Clear();
        reader.Clear();
    }
}
