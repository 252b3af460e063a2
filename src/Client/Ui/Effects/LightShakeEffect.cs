namespace Yorunami.Client;

/// <summary>
/// Moves a slanted band of light over an image or a sprite, several times, and then removes itself. Places are in widths or
/// heights of the picture.
/// </summary>
public class LightShakeEffect : Component
{
    private const float Rounding = 0.0001f;
    private const int PracticallyEndless = 10_000_000;

    /// <summary>The present place of the band of light.</summary>
    public float currentFloat = 2;

    /// <summary>How far the band of light moves in a frame.</summary>
    public float speed = 0.06f;

    /// <summary>The place at which the band of light goes back to 0 and starts anew.</summary>
    public float endAt;

    public AnimType animType;

    /// <summary>How many times the band of light still has to move over the picture.</summary>
    public int currentTimes = PracticallyEndless;

    /// <summary>
    /// How slanted the band of light is. Along X, this is how far its upper end lies behind its lower end. A negative number
    /// gives the same slant, but another <see cref="endAt"/>.
    /// </summary>
    public float angle = 1;

    /// <summary>Whether the band of light moves backwards.</summary>
    public bool forback;
    public float width = 1;

    /// <summary>The numbers by which the band's place is divided: the first along X, the second along Y.</summary>
    public float forSpriteParamW = 1, forSpriteParamH = 1;

    private readonly Material shine = new(Shaders.Shine);
    private SpriteRenderer? sprite;
    private Image? image;

    /// <summary>Sets how the band of light moves, and lets it start anew.</summary>
    /// <param name="waitSpeed">Makes a pause: the band moves on beyond the picture by half of this distance.</param>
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
        endAt = EndOfPicture(animtype, forback, angle) + sense * waitSpeed / 2;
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

        // The shader draws the band where _X * x + _Y * y = _StartPoint. Here x and y run from 0 to 1 over the picture. For a
        // positive angle, the equations are:
        //   along X:   x + angle * y = place
        //   along Y:  -x + angle * y = place
        // A negative angle gives the same band, because all three values then have the opposite sign.
        var place = currentFloat / (animType == AnimType.X ? forSpriteParamW : forSpriteParamH);
        var sign = angle >= 0 ? 1 : -1;
        shine.Set("_StartPoint", sign * place);
        shine.Set("_X", animType == AnimType.X ? sign : -sign);
        shine.Set("_Y", angle);
        shine.Set("_Width", width);
    }

    // The material is removed too. Otherwise the band would still light a corner of the picture.
    protected override void OnDestroyed()
    {
        if (sprite?.Material == shine) sprite.Material = null;
        if (image?.Material == shine) image.Material = null;
    }

    private static float EndOfPicture(AnimType axis, bool isBackwards, float angle)
    {
        // All bands of the game move forwards along X, with a negative angle. The lower end of the slanted band leaves the
        // picture at 1. The upper end leaves it later, because it lies behind by the slant.
        if (axis == AnimType.X && !isBackwards && angle < 0) return 1 + Math.Abs(angle);

        // The game doesn't use these movements. With most of them, the band would start anew before it has crossed the picture.
        return (axis, isBackwards, angle >= 0) switch
        {
            (AnimType.X, false, true) or (AnimType.Y, true, true) => 1,
            (AnimType.X, true, true) => -angle,
            (AnimType.Y, false, true) => -1 / angle,
            (AnimType.Y, false, false) => 1 - 1 / angle,
            _ => 0,
        };
    }
}
