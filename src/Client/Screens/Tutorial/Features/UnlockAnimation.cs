namespace Yorunami.Client;

/// <summary>After the feature's sign, its button sheds lock and shade and flashes three times.</summary>
/// <param name="button">Has "btnMask" with "btnMask/back", "lock" and, for the ripple, "cricle".</param>
public sealed class UnlockAnimation(GameImage button, bool hasRipple)
{
    private const int Pulses = 3;
    private const float FadeSeconds = 1, FlashSeconds = 0.3f, RestSeconds = 0.5f;

    private static readonly Color Unlit = Color.White.WithAlpha(0), Shut = Palette.Dim.WithAlpha(0.7f);

    private readonly SceneObject cover = button.Owner.Find("btnMask")!;

    public void Play(string atlas, string sprite, Action act)
    {
        TutorialViewController.Inst.ShowSplash(() => Unlock(act), atlas, sprite);
        TimeDelay.inst.Add(() => cover.SetActive(true), 0.1f, isRunTime: true);
    }

    private void Unlock(Action act)
    {
        var (shade, padlock, overlay) = (Part("btnMask/back"), Part("lock"), TutorialViewController.Inst.ShowTutorialView());

        // They are as a showing before may have left them.
        (padlock.Color, padlock.Transform.LocalScale, shade.Color) = (Color.White, Vector3.One, Shut);
        padlock.Owner.SetActive(true);
        shade.Owner.SetActive(true);

        // It goes with the overlay, or a guide that is over would begin at its end.
        var show = new Sequence(overlay)
            .Then(padlock.TweenColor(Unlit, FadeSeconds)).With(padlock.Transform.TweenScale(2, FadeSeconds))
            .Then(shade.TweenColor(Color.Black.WithAlpha(0), FadeSeconds));
        var ripple = hasRipple ? RippleBeside(button.Owner.Parent!) : null;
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
            act();
        });

        // The screen knows the feature as open, and takes the cover away with its next update.
        show.OnStep(() => cover.SetActive(true));
        overlay.watchdog.Allow(show.Duration);
    }

    private void Flash(Image shade, Image? ripple, float share)
    {
        var height = Ease.OutQuad.At(1 - Math.Abs(2 * share - 1));
        button.Transform.LocalScale = new Vector3(1 + 0.2f * height);
        shade.Color = Color.White.WithAlpha(height);
        if (ripple is null) return;
        var spread = Ease.OutQuad.At(share);
        (ripple.Transform.LocalScale, ripple.Color) = (new Vector3(1 + 0.4f * spread), Color.White.WithAlpha(1 - spread));
        ripple.Owner.SetActive(true);
    }

    // It stays there, and a server that hasn't noted the guide has it come again.
    private Image RippleBeside(SceneObject place)
    {
        if (place.Find("cricle") is { } earlier) return earlier.Get<Image>()!;
        var ripple = Part("cricle");
        ripple.Owner.SetParent(place, keepPlacement: true);
        return ripple;
    }

    private Image Part(string path) => cover.Find(path)!.Get<Image>()!;
}
