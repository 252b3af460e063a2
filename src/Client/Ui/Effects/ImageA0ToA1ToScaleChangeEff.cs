namespace Yorunami.Client;

/// <summary>Fades an image in, then lets it grow and fade out.</summary>
[Unused("No picture grows and fades out in this way")]
public class ImageA0ToA1ToScaleChangeEff : UIEffect
{
    /// <summary>Null means the image on the same object.</summary>
    public Image? target;

    public Color initColor = UIColorManager.WhiteAlpha;
    public Vector3 initScale = Vector3.One, endScale = new(1.5f);

    /// <summary>In spite of the name, the seconds in which the image fades in. It fades out in half that time.</summary>
    public float speed = 0.8f;

    private Tween? colorTween, scaleTween;

    public override void OnStart() => target ??= Get<Image>();

    public override void Play()
    {
        target ??= Get<Image>();
        if (target is not { } image) return;
        Rewind();
        Owner.SetActive(true);
        colorTween = image.TweenColor(Color.White, speed).OnComplete(() =>
        {
            colorTween = image.TweenColor(initColor, speed / 2);
            scaleTween = image.Transform.TweenScale(endScale, speed / 2).OnComplete(Kill);
        });
    }

    public override void Stop()
    {
        colorTween?.IsPaused = true;
        scaleTween?.IsPaused = true;
        Owner.SetActive(false);
    }

    public override void Kill()
    {
        Rewind();
        Owner.SetActive(false);
    }

    private void Rewind()
    {
        colorTween?.Kill();
        scaleTween?.Kill();
        if (target == null) return;

        target.Color = initColor;
        target.Transform.LocalScale = initScale;
    }
}
