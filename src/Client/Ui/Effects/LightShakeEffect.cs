namespace Yorunami.Client;

/// <summary>
/// Moves a slanted band of light over an image or a sprite, several times, and then removes itself. Places are in widths or
/// heights of the picture.
/// </summary>
public class LightShakeEffect : Component
{
    private const float Rounding = 0.0001f;

    /// <summary>The present place of the band, in widths or heights of the picture.</summary>
    public float currentFloat = 2;

    /// <summary>How far the band moves in a frame.</summary>
    public float speed = 0.06f;

    /// <summary>The place at which the band has passed the picture. From there it goes back to 0 and starts anew.</summary>
    public float endAt;

    public AnimType animType;

    /// <summary>
    /// How many times the band still has to move over the picture. Unless it is set, that never ends in practice.
    /// </summary>
    public int currentTimes = 10_000_000;

    /// <summary>The slant of the band. Its sign decides to which side.</summary>
    public float angle = 1;

    /// <summary>Whether the band moves backwards.</summary>
    public bool forback;
    public float width = 1;

    /// <summary>A divisor for the band's place when it moves along X.</summary>
    public float forSpriteParamW = 1;

    /// <summary>A divisor for the band's place when it moves along Y.</summary>
    public float forSpriteParamH = 1;

    private readonly Material shine = new(Shaders.Shine);
    private SpriteRenderer? sprite;
    private Image? image;

    /// <summary>Sets the effect up.</summary>
    /// <param name="waitSpeed">How far the band moves on beyond the picture. This makes a pause between two passes.</param>
    /// <param name="times">How many times the band moves over the picture.</param>
    public LightShakeEffect Init(
        float runSpeed, AnimType animtype, float angle, float width, bool forback, float waitSpeed, int times)
    {
        animType = animtype;
        this.angle = angle;
        this.width = width;
        this.forback = forback;
        currentTimes = times;
        currentFloat = 0;
        var sense = forback ? -1 : 1;
        speed = sense * runSpeed;

        // The second part is where the slanted band has left the picture with both of its ends.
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
        var hasPassed = forback ? currentFloat <= endAt + Rounding : currentFloat >= endAt - Rounding;
        if (hasPassed)
        {
            currentTimes--;
            if (currentTimes <= 0) Destroy();
            else currentFloat = 0;
        }

        var sign = angle >= 0 ? 1 : -1;
        shine.Set("_StartPoint", currentFloat * sign / (animType == AnimType.X ? forSpriteParamW : forSpriteParamH));
        shine.Set("_X", animType == AnimType.X ? sign : -sign);
        shine.Set("_Y", angle);
        shine.Set("_Width", width);
    }

    // The material goes too, since the band would still light a corner of the picture.
    protected override void OnDestroyed()
    {
        if (sprite?.Material == shine) sprite.Material = null;
        if (image?.Material == shine) image.Material = null;
    }
}
