namespace Yorunami.Client;

/// <summary>Lets an image change its size and colour again and again.</summary>
public class ImageScaleAndAlphaEff : Component
{
    public Vector3 toScale = new(1.3f, 1.7f, 1.3f);
    public Color ToColor = UIColorManager.WhiteAlpha;

    /// <summary>How many seconds a change takes, in one direction.</summary>
    public float duration = 0.5f;

    public Ease ScaleEase = Ease.OutQuad, ColorEase = Ease.OutQuad;
    public int loopNum = Tween.Endless;
    public bool backAndForth = true;

    /// <summary>Null means the image on the same object.</summary>
    public Image? target;

    private Tween? scaleTween, alphaTween;

    public void Play()
    {
        var isPlaying = scaleTween is { IsDone: false };
        if (!isPlaying) Rewind();
        if (target == null) return;

        Owner.SetActive(true);
        if (isPlaying) return;

        scaleTween = target.Transform.TweenScale(toScale, duration).Eased(ScaleEase).Looped(loopNum, backAndForth);
        alphaTween = target.TweenColor(ToColor, duration).Eased(ColorEase).Looped(loopNum, backAndForth);
    }

    public void Stop()
    {
        scaleTween?.Kill();
        alphaTween?.Kill();
        Owner.SetActive(false);
    }

    protected override void OnStarted() => Rewind();

    private void Rewind()
    {
        target ??= Get<Image>();
        if (target == null) return;

        target.Color = Color.White;
        target.Transform.LocalScale = Vector3.One;
    }
}
