namespace Yorunami.Engine;

/// <summary>
/// Everything that the reader does in a scene: turning pages, letting them turn by themselves, answering, looking at the backlog,
/// and skipping.
/// </summary>
public sealed class NovelReader : Component
{
    private const float SecondsUntilAutoTurn = 0.9f, MoreSecondsPerLetter = 0.1f;
    private const float SkipQuestionSeconds = 3;

    /// <summary>Set by the template.</summary>
    public NovelPlayer player = null!;

    /// <summary>Everything that is hidden while the backlog is open.</summary>
    [Wired] public AlphaGroup front = null!;

    /// <summary>The button over the whole scene, which turns the page.</summary>
    [Wired] public Button page = null!;

    [Wired] public MessageWindow window = null!;
    [Wired] public ChoiceList choices = null!;
    [Wired] public BacklogScreen backlog = null!;
    [Wired] public SceneObject caption = null!;
    [Wired] public Text episode = null!;
    [Wired] public Text title = null!;
    [Wired] public SceneObject autoOn = null!;

    /// <summary>The question whether to skip the scene. Esc brings up the question, and another Esc answers yes.</summary>
    [Wired] public SceneObject skipQuestion = null!;

    private readonly Sight sightForEsc = new();
    private readonly Shortcut turnKey = new();

    // Whether something lies over the scene. Then no page is turned, and nothing is answered or skipped.
    private bool isCovered;

    private bool isTapped;
    private double skipAskedAt;

    /// <summary>Whether pages turn by themselves. The setting stays for the next scenes.</summary>
    public bool IsAuto { get => autoOn.ActiveSelf; set => autoOn.SetActive(value); }

    /// <summary>Whether a page is shown, complete or not, that the reader can turn.</summary>
    public bool IsOnPage { get; private set; }

    public void ShowTitle(string episode, string title)
    {
        caption.SetActive(title != "");
        this.episode.Value = episode;
        this.title.Value = title;
        backlog.subtitle.Value = title;
    }

    internal IEnumerable<Wait> Read(NovelLine line)
    {
        var backlogPage = NewBacklogPage();
        player.sounds.Speak(line.Voice, line.VoiceVolumeScale);
        player.stage.LookAt(line.Speaker?.Label ?? "");
        foreach (var (index, text) in line.Pages.Index())
        {
            window.Show(line.Speaker, player.host.Personalise(text));
            backlogPage.AddLog(line, index);
            yield return Wait.For(UntilTurned());
        }
    }

    internal IEnumerable<Wait> Choose(string[] answers, NovelCharacter chooser)
    {
        var characters = player.stage.characters;
        window.AsksForTap = false;
        characters.LeavesMiddleFree = true;

        // Darkens all characters, since no layer is named.
        characters.ChangeAllColor();
        yield return Wait.For(choices.Ask([.. answers.Select(player.host.Personalise)], player.host.OnControlUsed));
        characters.LeavesMiddleFree = false;
        NewBacklogPage().AddLog(new NovelLine(answers[choices.Chosen], chooser), innerPage: 0);
    }

    internal void Clear()
    {
        IsOnPage = false;
        ShowTitle("", "");
        window.Blank();
        choices.Hide();
        backlog.Close();
        backlog.Pages.Clear();
        skipQuestion.SetActive(false);
    }

    protected override void OnFrame()
    {
        front.Alpha = backlog.IsOpen ? 0 : 1;
        window.wave.IsDancing = player.sounds.IsSpeaking;
        var talking = window.words.IsWhole ? null : window.Speaker;
        player.stage.characters.Talking = talking?.Label ?? "";
        if (Clock.UnscaledTime - skipAskedAt >= SkipQuestionSeconds) skipQuestion.SetActive(false);
        TakeKeys();
        if (Input.Wheel > 0 && !isCovered && !backlog.IsOpen) OpenBacklog();
    }

    // Set late in the frame. When a key press closes what lies over the scene, the scene still counts as covered in this frame.
    // So the same press doesn't also act on the scene.
    protected override void OnLateFrame() => isCovered = !Shortcut.CanReach(Owner);

    private SceneObject? TargetOfEsc()
    {
        if (isCovered) return null;
        if (backlog.IsOpen) return backlog.Owner;
        return skipQuestion.ActiveSelf ? skipQuestion : Owner;
    }

    private void TakeKeys()
    {
        sightForEsc.Watch(TargetOfEsc());
        if (Input.WentDown(Key.Escape) && !isCovered) GoBack();
        turnKey.Watch(page.Owner);
        if (Input.WentDown(Key.Enter) || Input.WasTyped(' ')) turnKey.Press();
    }

    private IEnumerable<Wait> UntilTurned()
    {
        var secondsLeft = SecondsUntilAutoTurn + MoreSecondsPerLetter * window.words.Value.Length;
        isTapped = false;
        IsOnPage = true;
        while (true)
        {
            yield return Wait.NextFrame;
            if (isCovered) continue;
            if (IsAuto && window.words.IsWhole && !backlog.IsOpen)
            {
                secondsLeft -= Clock.UnscaledDelta;
                if (secondsLeft <= 0 && !player.sounds.IsSpeaking) break;
            }

            if (!isTapped) continue;
            if (window.words.IsWhole) break;
            window.words.RevealAll();
            isTapped = false;
        }
        IsOnPage = false;
    }

    private IBacklogPage NewBacklogPage()
    {
        backlog.Pages.Add(player.host.NewBacklogPage());
        return backlog.Pages[^1];
    }

    private void GoBack()
    {
        var target = TargetOfEsc();
        var counts = sightForEsc.TakePress(isGrave: target == skipQuestion);
        if (!counts) return;
        if (target == skipQuestion) Skip();
        else if (target == backlog.Owner) CloseBacklog();
        else AskToSkip();
    }

    private void AskToSkip()
    {
        player.host.OnControlUsed();
        skipAskedAt = Clock.UnscaledTime;
        skipQuestion.SetActive(true);
    }

    // The template's buttons call this method and those below.
    private void Tap() => isTapped = true;

    private void Skip() => player.End();

    private void SwitchAuto()
    {
        player.host.OnControlUsed();
        IsAuto = !IsAuto;
    }

    private void OpenBacklog()
    {
        player.host.OnControlUsed();
        backlog.Open();
    }

    private void CloseBacklog()
    {
        player.host.OnControlUsed();
        backlog.Close();
    }
}
