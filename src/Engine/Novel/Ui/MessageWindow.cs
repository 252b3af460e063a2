namespace Yorunami.Engine;

/// <summary>The box in which a page appears letter by letter, with the speaker's name tag.</summary>
public sealed class MessageWindow : Component
{
    private const float LettersPerSecond = 30, ArrowBob = 4, ArrowSeconds = 0.9f, TagPop = 1.08f, TagPopSeconds = 0.18f;

    [Wired] public RevealedText words = null!;
    [Wired] public Transform arrow = null!;
    [Wired] public Transform nameTag = null!;
    [Wired] public Image tagFace = null!;
    [Wired] public Image mark = null!;
    [Wired] public Text speakerName = null!;
    [Wired] public VoiceWave wave = null!;

    public NovelCharacter? Speaker { get; private set; }

    /// <summary>Whether an arrow asks the reader to turn the page, as soon as the whole page has appeared.</summary>
    public bool AsksForTap { get; set; }

    public void Show(NovelCharacter? speaker, string page)
    {
        words.Value = page;
        words.Revealed = 0;
        AsksForTap = true;
        nameTag.Owner.SetActive(speaker is not null);
        if (speaker is not null && speaker != Speaker) WriteNameTag(speaker);
        Speaker = speaker;
        arrow.Owner.SetActive(false);
    }

    public void Blank()
    {
        Show(speaker: null, page: "");
        AsksForTap = false;
    }

    protected override void OnFrame()
    {
        if (!words.IsWhole) words.Revealed += LettersPerSecond * Clock.UnscaledDelta;
        arrow.Owner.SetActive(AsksForTap && words.IsWhole);
        var bob = (float)double.SinPi(Clock.UnscaledTime / ArrowSeconds);

        // Only the arrow's point moves, which is the first child. The line below it stays in place.
        arrow.Owner.Children[0].Transform.AnchoredPosition = new Vector2(0, ArrowBob * bob * bob);
    }

    private void WriteNameTag(NovelCharacter speaker)
    {
        var margins = nameTag.Width - speakerName.Transform.Width;
        speakerName.Value = speaker.Name;
        nameTag.Width = margins + MathF.Ceiling(speakerName.PreferredWidth);
        (tagFace.Color, tagFace.EndColor) = speaker.Colours;
        mark.Sprite = speaker.Mark == "" ? null : Resources.Find<Sprite>(speaker.Mark);
        mark.Enabled = mark.Sprite != null;
        nameTag.LocalScale = new Vector3(TagPop);
        nameTag.TweenScale(1, TagPopSeconds).Unscaled();
    }
}
