namespace Yorunami.Client;

/// <summary>
/// Shows how a feature's button is unlocked. First a sign announces the feature. Then the lock and the shade vanish from the
/// button, and the button flashes three times.
/// </summary>
/// <param name="button">
/// The button. It needs the children "btnMask/lock" (the lock) and "btnMask/btnMask/back" (the shade), and for the ripple also
/// "btnMask/cricle".
/// </param>
public sealed class UnlockAnimation(GameImage button, bool hasRipple)
{
    private const int Pulses = 3;
    private const float FadeSeconds = 1, FlashSeconds = 0.3f, RestSeconds = 0.5f;
    private const float SignFadeSeconds = 0.1f;
    private const float ButtonGrowth = 0.2f, RippleGrowth = 0.4f;

    private static readonly Color Invisible = Color.White.WithAlpha(0), Shut = Palette.Dim.WithAlpha(0.7f);

    private readonly SceneObject cover = button.Owner.Find("btnMask")!;

    public void Play(string atlas, string sprite, Action then)
    {
        TutorialViewController.Inst.ShowSplash(() => Unlock(then), atlas, sprite);

        // The button may look open already. It gets its lock back as soon as the sign hides it.
        TimeDelay.inst.Add(() => cover.SetActive(true), SignFadeSeconds, isRunTime: true);
    }

    private void Unlock(Action then)
    {
        var shade = Part("btnMask/back");
        var padlock = Part("lock");

        // An earlier run of this animation may have left the padlock and the shade transparent.
        padlock.Color = Color.White;
        padlock.Transform.LocalScale = Vector3.One;
        shade.Color = Shut;
        padlock.Owner.SetActive(true);
        shade.Owner.SetActive(true);

        // At its end, the animation starts the next step. This mustn't happen if the guide is interrupted. So the animation
        // belongs to the overlay, and stops with it.
        var overlay = TutorialViewController.Inst.ShowTutorialView();
        var show = new Sequence(overlay)
            .Then(padlock.TweenColor(Invisible, FadeSeconds)).With(padlock.Transform.TweenScale(2, FadeSeconds))
            .Then(shade.TweenColor(Color.Black.WithAlpha(0), FadeSeconds));
        var ripple = hasRipple ? MoveRippleTo(button.Owner.Parent!) : null;
        for (var pulse = 0; pulse < Pulses; pulse++)
        {
            if (pulse > 0) show.Pause(RestSeconds);
            show.Then(Tween.Number(button, 0, 1, 2 * FlashSeconds, share => Flash(shade, ripple, share)).Eased(Ease.Linear));
        }

        show.Then(() =>
        {
            button.Enabled = true;
            shade.Owner.SetActive(false);
            padlock.Owner.SetActive(false);
            then();
        });

        // The feature is already open, and the screen may hide the cover at any time. So each frame shows the cover again.
        show.OnUpdate(() => cover.SetActive(true));
        overlay.watchdog.GiveMoreTime(show.Duration);
    }

    private void Flash(Image shade, Image? ripple, float share)
    {
        // Rises from 0 to 1, and falls back to 0.
        var strength = Ease.OutQuad.At(1 - Math.Abs(2 * share - 1));
        button.Transform.LocalScale = new Vector3(1 + ButtonGrowth * strength);

        // The shade has faded away. Its image now serves as the white light of the flash.
        shade.Color = Color.White.WithAlpha(strength);
        if (ripple is null) return;

        var spread = Ease.OutQuad.At(share);
        ripple.Transform.LocalScale = new Vector3(1 + RippleGrowth * spread);
        ripple.Color = Color.White.WithAlpha(1 - spread);
        ripple.Owner.SetActive(true);
    }

    // The button grows at each flash. The ripple doesn't grow with it, because it is moved out of the button.
    private Image MoveRippleTo(SceneObject place)
    {
        if (place.Find("cricle") is { } movedEarlier) return movedEarlier.Get<Image>()!;
        var ripple = Part("cricle");
        ripple.Owner.SetParent(place, keepPlacement: true);
        return ripple;
    }

    private Image Part(string path) => cover.Find(path)!.Get<Image>()!;
}
