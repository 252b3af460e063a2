using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Icon, card and portrait of a figure: a crop of it on its element's ground. Frames and stars are the screens' to add.
/// </summary>
/// <param name="face">The point of the figure's canvas that a crop is built around.</param>
/// <param name="zoom">Below 1 the crops draw back, so that more of the figure stays in the picture.</param>
/// <param name="rays">What shines behind the figure, if anything.</param>
/// <param name="crown">How high on the figure's canvas its hat ends, which the larger pictures make room for.</param>
public sealed class FacePictures(
    string element, VectorPicture figure, Vector2 face, float zoom, VectorPicture? rays = null, float? crown = null)
{
    /// <summary>The scale at which a hero's face fills an icon.</summary>
    public const float IconScale = 0.285f;

    private const float Edge = 4, CornerRadius = 14;

    /// <summary>For a hat a face is made so much smaller at most, and then lowered by this share of the picture at most.</summary>
    private const float SmallestForHat = 0.84f, LowestForHat = 0.07f;

    private static readonly Dictionary<string, (uint Light, uint Main, uint Deep)> Grounds = new()
    {
        ["fire"] = (0xFF9A5C, 0xD92B3E, 0x7C1238),
        ["water"] = (0x7FD4FF, 0x2B78E8, 0x163A96),
        ["wind"] = (0xA5F0B8, 0x1FAF86, 0x0E5F5C),
        ["light"] = (0xFFEFA0, 0xF7A82A, 0xA85A12),
        ["dark"] = (0xC79BFF, 0x6B36D6, 0x2E1470),
    };

    private static readonly Crop Icon = new(112, 112, IconScale, FaceY: 50, FootY: 58, Cut: 18);
    private static readonly Crop Card = new(156, 198, 0.415f, FaceY: 80, FootY: 115, Cut: 20, ShowsHat: true);
    private static readonly Crop Photo = new(268, 216, 0.56f, FaceY: 104, FootY: 200, Cut: 16);
    private static readonly Crop Portrait = new(360, 480, 0.9f, FaceY: 208, FootY: 370, Cut: 28, ShowsHat: true);

    public static (uint Light, uint Main, uint Deep) ColoursOf(string element) => Grounds[element];

    public IEnumerable<PackedAsset> Pack(string name) =>
    [
        Sprite("Game/UnitIcon/" + name, Icon),

        // In battle no stars stand on the foot, so it stays clear.
        Sprite("Game/BattleUnitIcon/" + name, Icon with { FootY = 96 }),
        Sprite(PackedPaths.UnitCards + name, Card) with { Place = PackedAsset.BuiltIn },
        Sprite(PackedPaths.UnitPortraits + name, Portrait),
    ];

    /// <summary>The icon alone, under a path of the caller's.</summary>
    public PackedAsset IconAt(string path) => Sprite(path, Icon with { FootY = 96 });

    /// <summary>The photograph on a player's pass.</summary>
    public PackedAsset PhotoAt(string path) => Sprite(path, Photo);

    public void DrawIcon(SKCanvas canvas, float size)
    {
        canvas.Scale(size / Icon.Width);
        Draw(canvas, Icon with { FootY = 96 });
    }

    private PackedAsset Sprite(string path, Crop crop) => PackedAsset.Json(
        path + Engine.Sprite.Extension, SpriteEntry.Of(Recorder.Record(crop.Width, crop.Height, canvas => Draw(canvas, crop))));

    private void Draw(SKCanvas canvas, Crop crop)
    {
        var (light, main, deep) = Grounds[element];
        var middle = new Vector2(crop.Width / 2, crop.FaceY);
        ClipToLabel(canvas, crop);
        Fade(canvas, 0, crop.Height, Colour(light, 1), Colour(main, 1));
        foreach (var (radius, alpha) in new[] { (0.304f, 0.24f), (0.464f, 0.17f), (0.625f, 0.11f) })
        {
            using var ring = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = crop.Width / 28 };
            ring.Color = Colour(0xFFFFFF, alpha);
            canvas.DrawCircle(middle.X, middle.Y, radius * crop.Width, ring);
        }
        if (rays != null) Place(canvas, rays, new Vector2(64), middle, crop.Width * 1.7f / 128);
        var (scale, lower) = RoomForHat(crop);
        Place(canvas, figure, face, middle + lower * Vector2.UnitY, scale);
        Fade(canvas, crop.FootY, crop.Height, Colour(deep, 0), Colour(deep, 0.95f));
    }

    private (float Scale, float Lower) RoomForHat(Crop crop)
    {
        var scale = crop.Scale * zoom;
        if (!crop.ShowsHat || crown is not { } top) return (scale, 0);
        var (room, hat) = (crop.FaceY - 2 * Edge, (face.Y - top) * scale);
        var share = Math.Clamp(room / hat, SmallestForHat, 1);
        return (scale * share, Math.Clamp(hat * share - room, 0, LowestForHat * crop.Height));
    }

    /// <summary>Three round corners, the lower right one cut.</summary>
    private static void ClipToLabel(SKCanvas canvas, Crop crop)
    {
        var (right, bottom) = (crop.Width - Edge, crop.Height - Edge);
        using var round = new SKRoundRect(new SKRect(Edge, Edge, right, bottom), CornerRadius);
        using var corner =
            SKPath.ParseSvgPathData($"M0 0H{crop.Width}V{bottom - crop.Cut - Edge}L{right - crop.Cut - Edge} {crop.Height}H0Z");
        canvas.ClipRoundRect(round, antialias: true);
        canvas.ClipPath(corner, antialias: true);
    }

    private static void Place(SKCanvas canvas, VectorPicture picture, Vector2 point, Vector2 place, float scale)
    {
        using var recording = SKPicture.Deserialize(picture.ReadRecording());
        var corner = place - point * scale;
        canvas.DrawPicture(recording, SKMatrix.CreateScaleTranslation(scale, scale, corner.X, corner.Y));
    }

    private static void Fade(SKCanvas canvas, float top, float bottom, SKColor from, SKColor to)
    {
        using var shader =
            SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, bottom), [from, to], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    private static SKColor Colour(uint rgb, float alpha) => new SKColor(rgb).WithAlpha((byte)(alpha * 255));

    private sealed record Crop(float Width, float Height, float Scale, float FaceY, float FootY, float Cut, bool ShowsHat = false);
}
