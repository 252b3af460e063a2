namespace Yorunami.Engine;

/// <summary>
/// Plays the scenes of a visual novel. The commands of a scene are a table, its scenario, which is found by its label. Scenes run
/// in unscaled time, so that a story can be told while the game is paused. Between scenarios only <see cref="screen"/> is hidden,
/// and this component's object stays active.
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

    /// <summary>
    /// Raised when a scenario has ended. <see cref="JumpTo"/> never raises it, not even for the scenario that it replaces.
    /// </summary>
    public Signal Ended { get; } = new();

    public NovelLibrary Library => field ??= new NovelLibrary(host);

    /// <summary>The label of the scenario that is playing or was played last.</summary>
    public string Label { get; private set; } = "";

    public bool IsEnded { get; private set; } = true;

    /// <summary>Plays a scenario, and ends the present one. An unknown scenario ends in the next frame.</summary>
    public void JumpTo(string label)
    {
        StopPlaying();
        Label = label;
        IsEnded = false;
        screen.Alpha = 0;
        screen.Owner.SetActive(true);
        StartRoutine(Play());
    }

    /// <summary><see cref="Ended"/> is raised even if no scenario was playing.</summary>
    public void End()
    {
        host.OnEndingEarly();
        Finish();
    }

    /// <summary>Music and sounds go on after a scenario has ended, until they are stopped here.</summary>
    public void StopSounds(float fadeSeconds) => sounds.StopAll(fadeSeconds);

    // The commands run in a routine of their own. So if a command throws an exception, the scenario still ends, and the game
    // doesn't wait for ever.
    private IEnumerable<Wait> Play()
    {
        yield return Wait.For(Run());

        // If the scenario is unknown, this line is reached inside JumpTo, where Ended must not be raised.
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
            // Most of these commands have already loaded their files. For them, LoadAhead loads nothing again.
            foreach (var coming in commands.Skip(index).Take(CommandsLoadedAhead)) coming.LoadAhead(Library);
            if (beginsPage) host.OnPageBegins(command);
            command.Execute(this);
            yield return Wait.For(command.ExecuteOverTime(this));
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
        StopPlaying();
        IsEnded = true;
        screen.Owner.SetActive(false);
        Ended.Invoke();
    }

    private void StopPlaying()
    {
        host.OnClearing();
        StopRoutines();
        Tween.KillAllOf(screen);
        stage.Clear();
        reader.Clear();
    }
}
