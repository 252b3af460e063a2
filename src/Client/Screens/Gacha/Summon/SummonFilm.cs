namespace Yorunami.Client;

/// <summary>
/// The root of the summon's effect: what the events of its clips can do. Every climax begins alike and then asks, star by
/// star, whether there is one more.
/// </summary>
public sealed class SummonFilm : Component
{
    private const float RiseSeconds = 0.45f, WhiteInSeconds = 0.22f, WhiteOutSeconds = 0.45f;

    /// <summary>The unit's name and stars come in before the way on, which else would take a tap meant for the film.</summary>
    private const float EntranceSeconds = 0.9f;

    private static readonly Color Shadow = Color.FromRgb(0x1A0C40);

    [Wired] public SummonStage stage = null!;
    [Wired] public SceneObject UnitSlot = null!, skipNote = null!, hint = null!, counter = null!;
    [Wired] public List<Animator> stars = [];
    [Wired] public Image flash = null!;
    [Wired] public TouchArea shield = null!;
    [Wired] public Text placeTxt = null!, ofTxt = null!;

    private Figure? figure;
    private Tween? flashing;
    private int lit;
    private double leadsOnAt;

    public GachaEffect? Presenter { get; set; }
    public bool CoversScreen => stage.Owner.ActiveSelf;

    public void Cast(Figure? shown, (int Number, int Of) place)
    {
        figure = shown;
        counter.SetActive(place.Of > 1);
        (placeTxt.Value, ofTxt.Value) = ($"{place.Number}", $"/ {place.Of}");
        if (figure == null) return;
        (figure.Tint, figure.Aura, figure.MayComeLate) = (Shadow, 0, true);
        figure.Animator.RestState = FigureStates.Rest;
        figure.Animator.Rest();
        figure.Prepare(figure.Transform.LocalScale.Y * UnitSlot.Transform.LocalScale.Y);
    }

    protected override void OnLateFrame()
    {
        var canSkip = Presenter != null && Presenter.CanSkip;
        skipNote.SetActive(canSkip && CoversScreen);
        hint.SetActive(canSkip && !CoversScreen && GachaEffect.IsGuided);
        if (!canSkip || CoversScreen || GachaEffect.IsGuided || !shield.Touchable || Clock.Time < leadsOnAt) return;
        shield.Touchable = false;
        Presenter!.Seen?.Invoke();
    }

    private void Skip() => Presenter?.SkipIfAllowed();

    private void DropNeedle()
    {
        stage.BeginSong();
        Presenter?.playGacha02();
    }

    private void LightStar()
    {
        stars[lit++].Play("land");
        stage.Beat(0.3f);
        Presenter?.playGacha05();
    }

    private void Tease()
    {
        if (stars[lit - 1].CurrentState == "strike") stars[lit - 1].Play("settle");
        stars[lit].Play("tease");
        stage.LeanIn();
        UiSound.Play("energy");
    }

    private void Fizzle()
    {
        stars[lit].Play("fizzle");
        stage.LetGo();
    }

    private void Blackout()
    {
        stars[lit].Play("fizzle");
        stage.Halt();
        Presenter?.BreakOffMusic();
        UiSound.Play("silence");
    }

    private void Stir()
    {
        stars[lit].Play("stir");
        stage.Beat(0.5f);
        UiSound.Play("blunt");
    }

    private void Upgrade(string mood)
    {
        stars[lit++].Play("strike");
        stage.Erupt(Enum.Parse<SummonMood>(mood));
        Flash(0.75f, 0, 0.3f);
        Presenter?.playGacha06();
        UiSound.Play(stage.Mood == SummonMood.Rainbow ? "union" : "critical");
    }

    private void Rise()
    {
        UnitSlot.SetActive(true);
        stage.OpenTheLight();
        Presenter?.playGacha03();
        if (figure != null) Tween.Number(figure, 0, 1, RiseSeconds, share => figure.Fade = share);
        figure?.Fade = 0;
    }

    private void HoldBreath()
    {
        stage.Halt();
        figure?.Animator.StandStill(1);
    }

    private void WhiteLight()
    {
        Flash(0, 1, WhiteInSeconds).Eased(Ease.InQuad);
        stage.RushIn(WhiteInSeconds);
    }

    private void Reveal()
    {
        if (!CoversScreen) return;
        stage.Owner.SetActive(false);
        stage.foreground.Owner.SetActive(false);
        UnitSlot.SetActive(false);
        counter.SetActive(false);
        leadsOnAt = Clock.Time + EntranceSeconds;
        Flash(1, 0, WhiteOutSeconds);
        Presenter?.playGacha04();
        Presenter?.playGacha08();
        Presenter?.Revealed?.Invoke();
    }

    private void StepAside()
    {
        Reveal();
        shield.Touchable = false;
    }

    private Tween Flash(float from, float to, float seconds)
    {
        flashing?.Kill();
        flash.Alpha = from;
        return flashing = flash.TweenAlpha(to, seconds);
    }
}
