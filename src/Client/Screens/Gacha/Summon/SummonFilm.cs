namespace Yorunami.Client;

/// <summary>
/// The root object of the summon's film. Each drawn unit gets a new film. The events of its clips call the private methods here.
/// Up to three stars light up quickly. The fourth and the fifth star first flicker, so that the player doesn't know yet whether
/// they will light up.
/// </summary>
public sealed class SummonFilm : Component
{
    private const float AppearSeconds = 0.45f, WhiteInSeconds = 0.22f, WhiteOutSeconds = 0.45f;

    // The results screen shows its buttons this many seconds after the unit has appeared. If the buttons came at once, they could
    // take a tap that was meant for the film.
    private const float EntranceSeconds = 0.9f;

    private static readonly Color Shadow = Color.FromRgb(0x1A0C40);

    [Wired] public SummonStage stage = null!;
    [Wired] public SceneObject UnitSlot = null!, skipNote = null!, hint = null!, counter = null!;
    [Wired] public List<Animator> stars = [];
    [Wired] public Image flash = null!;

    /// <summary>Lies over the results screen, and takes all taps until the results screen shows its buttons.</summary>
    [Wired] public TouchArea shield = null!;

    [Wired] public Text placeTxt = null!, ofTxt = null!;

    private Figure? figure;
    private Tween? flashing;

    private int litStars;
    private double buttonsMayComeAt;

    /// <summary>The summon that shows this film. Each of its methods from playGacha02 to playGacha08 plays a sound.</summary>
    public GachaEffect? Presenter { get; set; }

    public bool CoversScreen => stage.Owner.ActiveSelf;

    /// <summary>Sets the unit that the film presents. It is a mere shadow until it is revealed.</summary>
    public void Cast(Figure? shown, (int Number, int Of) place)
    {
        figure = shown;
        counter.SetActive(place.Of > 1);
        placeTxt.Value = $"{place.Number}";
        ofTxt.Value = $"/ {place.Of}";
        if (figure == null) return;

        figure.Tint = Shadow;
        figure.Aura = 0;

        // The figure is painted before it appears. If that takes too long, the film goes on without it.
        figure.MayComeLate = true;
        figure.Animator.RestState = FigureStates.Rest;
        figure.Animator.Rest();

        var heightOnScreen = figure.Transform.LocalScale.Y * UnitSlot.Transform.LocalScale.Y;
        figure.Prepare(heightOnScreen);
    }

    protected override void OnLateFrame()
    {
        var canSkip = Presenter != null && Presenter.CanSkip;
        skipNote.SetActive(canSkip && CoversScreen);

        // The film has uncovered the unit, and a tap can end the summon. While a guide is running, a hint asks for this tap.
        // Otherwise the buttons of the results screen appear without a tap.
        var canLeaveUnit = canSkip && !CoversScreen;
        hint.SetActive(canLeaveUnit && GachaEffect.IsGuided);
        if (!canLeaveUnit || GachaEffect.IsGuided) return;

        var hasShownButtons = !shield.Touchable;
        if (hasShownButtons || Clock.Time < buttonsMayComeAt) return;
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
        stars[litStars].Play("land");
        litStars++;
        stage.Shake(0.3f);
        Presenter?.playGacha05();
    }

    // The next star flickers, as if it would light up. At least one star is lit by then.
    private void Tease()
    {
        // A star that was lit by Upgrade is still large, with rays around it. Now it gets as small as the other stars.
        var lastLit = stars[litStars - 1];
        if (lastLit.CurrentState == "strike") lastLit.Play("settle");
        stars[litStars].Play("tease");
        stage.BuildSuspense();
        UiSound.Play("energy");
    }

    // The next star doesn't light up after all.
    private void Fizzle()
    {
        stars[litStars].Play("fizzle");
        stage.EndSuspense();
    }

    // The next star goes out, and so do all light and music. But this isn't the end: Stir follows.
    private void Blackout()
    {
        stars[litStars].Play("fizzle");
        stage.Halt();
        Presenter?.BreakOffMusic();
        UiSound.Play("silence");
    }

    // In the dark, the next star begins to move again.
    private void Stir()
    {
        stars[litStars].Play("stir");
        stage.Shake(0.5f);
        UiSound.Play("blunt");
    }

    // The next star lights up after all, in an explosion of light.
    private void Upgrade(string mood)
    {
        stars[litStars].Play("strike");
        litStars++;
        stage.Erupt(Enum.Parse<SummonMood>(mood));
        Flash(from: 0.75f, to: 0, seconds: 0.3f);
        Presenter?.playGacha06();
        UiSound.Play(stage.Mood == SummonMood.Rainbow ? "union" : "critical");
    }

    private void Appear()
    {
        UnitSlot.SetActive(true);
        stage.OpenTheLight();
        Presenter?.playGacha03();
        if (figure == null) return;
        figure.Fade = 0;
        Tween.Number(figure, 0, 1, AppearSeconds, share => figure.Fade = share);
    }

    private void HoldBreath()
    {
        stage.Halt();
        figure?.Animator.StandStill(seconds: 1);
    }

    private void WhiteLight()
    {
        Flash(from: 0, to: 1, WhiteInSeconds).Eased(Ease.InQuad);
        stage.RushIn(WhiteInSeconds);
    }

    private void Reveal()
    {
        if (!CoversScreen) return;
        stage.Owner.SetActive(false);
        stage.foreground.Owner.SetActive(false);
        UnitSlot.SetActive(false);
        counter.SetActive(false);
        buttonsMayComeAt = Clock.Time + EntranceSeconds;
        Flash(from: 1, to: 0, WhiteOutSeconds);

        // The music for the unit's entrance, and the sound of a reward.
        Presenter?.playGacha04();
        Presenter?.playGacha08();
        Presenter?.Revealed?.Invoke();
    }

    // When the summon has been ended, usually by a tap, GachaEffect plays a last clip, which calls this.
    private void StepAside()
    {
        Reveal();

        // GachaManager has shown the buttons of the results screen already, when the summon ended.
        shield.Touchable = false;
    }

    private Tween Flash(float from, float to, float seconds)
    {
        flashing?.Kill();
        flash.Alpha = from;
        flashing = flash.TweenAlpha(to, seconds);
        return flashing;
    }
}
