namespace Yorunami.Engine;

/// <summary>The reader's side of a scene: turning pages by hand or by themselves, answering, looking back, skipping.</summary>
public sealed class NovelReader : Component
{
    /// <summary>With the time of printing, seven letters a second. Who reads faster taps.</summary>
    private const float AutoRest = 0.9f, AutoRestPerLetter = 0.1f;

    private const float QuestionSeconds = 3;

    public NovelPlayer player = null!;

    /// <summary>All that makes way for the backlog.</summary>
    [Wired] public AlphaGroup front = null!;

    /// <summary>The whole scene, which turns a page when it is tapped.</summary>
    [Wired] public Button page = null!;

    [Wired] public MessageWindow window = null!;
    [Wired] public ChoiceList choices = null!;
    [Wired] public BacklogScreen backlog = null!;
    [Wired] public SceneObject caption = null!;
    [Wired] public Text episode = null!;
    [Wired] public Text title = null!;
    [Wired] public SceneObject autoOn = null!;

    /// <summary>Asks after a first press of Esc whether to skip the scene. A second one says yes.</summary>
    [Wired] public SceneObject skipQuestion = null!;

    /// <summary>What Esc would meet.</summary>
    private readonly Sight sight = new();

    private readonly Shortcut turnKey = new();

    /// <summary>Something lies over the scene. Beneath it nothing is turned, answered or skipped.</summary>
    private bool isCovered;

    private bool isTapped;
    private double askedAt;

    /// <summary>Pages turn by themselves. It lasts from scene to scene.</summary>
    public bool IsAuto { get => autoOn.ActiveSelf; set => autoOn.SetActive(value); }

    /// <summary>A page is being printed, or waits to be turned.</summary>
    public bool IsOnPage { get; private set; }

    public void ShowTitle(string number, string name)
    {
        caption.SetActive(name != "");
        (episode.Value, title.Value, backlog.subtitle.Value) = (number, name, name);
    }

    internal IEnumerable<Wait> Read(NovelLine line)
    {
        var logged = NewBacklogPage();
        player.sounds.Speak(line.Voice, line.VoiceVolumeScale);
        player.stage.LookAt(line.Speaker?.Label ?? "");
        foreach (var (index, page) in line.Pages.Index())
        {
            window.Show(line.Speaker, player.host.Personalise(page));
            logged.AddLog(line, index);
            yield return Wait.For(UntilTurned());
        }
    }

    internal IEnumerable<Wait> Choose(string[] answers, NovelCharacter chooser)
    {
        var characters = player.stage.characters;
        (window.AsksForTap, characters.MakesRoom) = (false, true);
        characters.ChangeAllColor();
        yield return Wait.For(choices.Ask([.. answers.Select(player.host.Personalise)], player.host.OnControlUsed));
        characters.MakesRoom = false;
        NewBacklogPage().AddLog(new NovelLine(answers[choices.Chosen], chooser), 0);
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
        player.stage.characters.Talking = window.words.IsWhole ? "" : window.Speaker?.Label ?? "";
        if (Clock.UnscaledTime - askedAt >= QuestionSeconds) skipQuestion.SetActive(false);
        TakeKeys();
        if (Input.Wheel > 0 && !isCovered && !backlog.IsOpen) OpenBacklog();
    }

    // Late, so that the key that takes the cover away does no more.
    protected override void OnLateFrame() => isCovered = !Shortcut.CanReach(Owner);

    private void TakeKeys()
    {
        sight.Watch(isCovered ? null : backlog.IsOpen ? backlog.Owner : skipQuestion.ActiveSelf ? skipQuestion : Owner);
        if (Input.WentDown(Key.Escape) && !isCovered) GoBack();
        turnKey.Watch(page.Owner);
        if (Input.WentDown(Key.Enter) || Input.WasTyped(' ')) turnKey.Press();
    }

    private IEnumerable<Wait> UntilTurned()
    {
        var rest = AutoRest + AutoRestPerLetter * window.words.Value.Length;
        (isTapped, IsOnPage) = (false, true);
        while (true)
        {
            yield return Wait.NextFrame;
            if (isCovered) continue;
            if (IsAuto && window.words.IsWhole && !backlog.IsOpen) rest -= Clock.UnscaledDelta;
            if (IsAuto && rest <= 0 && !player.sounds.IsSpeaking && !backlog.IsOpen) break;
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

    private void Tap() => isTapped = true;

    private void Skip() => player.End();

    private void GoBack()
    {
        var isAsked = skipQuestion.ActiveSelf && !backlog.IsOpen;
        if (!sight.Take(isGrave: isAsked)) return;
        if (isAsked) Skip();
        else if (backlog.IsOpen) CloseBacklog();
        else AskToSkip();
    }

    private void AskToSkip()
    {
        player.host.OnControlUsed();
        askedAt = Clock.UnscaledTime;
        skipQuestion.SetActive(true);
    }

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
