namespace Yorunami.Client;

/// <summary>Sweeps a slanted band of light over an image or a sprite, and removes itself after the last sweep.</summary>
public class LightShakeEffect : Component
{
    private const float Rounding = 0.0001f;

    /// <summary>Where the band is, how far it moves in a frame, and where a sweep ends.</summary>
    public float currentFloat = 2, speed = 0.06f, endAt;

    public AnimType animType;

    /// <summary>The sweeps that are left.</summary>
    public int currentTimes = 10_000_000;

    /// <summary>The band's slant; its sign chooses the direction.</summary>
    public float angle = 1;

    public bool forback;
    public float width = 1;

    /// <summary>Divide the band's place, for horizontal and for vertical sweeps.</summary>
    public float forSpriteParamW = 1, forSpriteParamH = 1;

    private readonly Material shine = new(Shaders.Shine);
    private SpriteRenderer? sprite;
    private Image? image;

    /// <summary>The wait is extra way beyond the end, which makes the pause between two sweeps.</summary>
    public LightShakeEffect Init(
        float runSpeed, AnimType animtype, float angle, float width, bool forback, float waitSpeed, int times)
    {
        (animType, this.angle, this.width, this.forback, currentTimes) = (animtype, angle, width, forback, times);
        var sense = forback ? -1 : 1;
        (currentFloat, speed) = (0, sense * runSpeed);
        endAt = sense * waitSpeed / 2 + (animtype, forback, angle >= 0) switch
        {
            (AnimType.X, false, true) or (AnimType.Y, true, true) => 1,
            (AnimType.X, false, false) => 1 - angle,
            (AnimType.X, true, true) => -angle,
            (AnimType.Y, false, true) => -1 / angle,
            (AnimType.Y, false, false) => 1 - 1 / angle,
            _ => 0,
        };
        return this;
    }

    public void DestroyEffect() => Destroy();

    protected override void OnStarted()
    {
        sprite = Get<SpriteRenderer>();
        image = sprite is null ? Get<Image>() : null;
        sprite?.Material = shine;
        image?.Material = shine;
        if (sprite is null && image is null) Destroy();
    }

    protected override void OnLateFrame()
    {
        currentFloat += speed;
        if (forback ? currentFloat <= endAt + Rounding : currentFloat >= endAt - Rounding)
        {
            if (--currentTimes <= 0) Destroy();
            else currentFloat = 0;
        }
        var sign = angle >= 0 ? 1 : -1;
        shine.Set("_StartPoint", currentFloat * sign / (animType == AnimType.X ? forSpriteParamW : forSpriteParamH));
        shine.Set("_X", animType == AnimType.X ? sign : -sign);
        shine.Set("_Y", angle);
        shine.Set("_Width", width);
    }

    // A band left standing would still light a corner.
    protected override void OnDestroyed()
    {
        if (sprite?.Material == shine) sprite.Material = null;
        if (image?.Material == shine) image.Material = null;
    }
}
