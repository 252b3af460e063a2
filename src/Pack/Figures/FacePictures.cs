using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Makes the icon, the card and the portraits of a figure. Each is a part of the figure on a ground in the colours of its
/// element. The screens add frames and stars.
/// </summary>
/// <param name="face">The middle of the face on the figure's canvas.</param>
/// <param name="zoom">
/// The number by which the usual scale of each picture is multiplied. Below 1, more of the figure is in the pictures.
/// </param>
/// <param name="rays">The rays that shine behind an awakened unit, or null for any other figure.</param>
/// <param name="headTop">
/// The upper end of the head or hat, as y on the figure's canvas. The card and the portrait make room for the hat. If this is
/// null, they don't.
/// </param>
public sealed class FacePictures(
    string element, VectorPicture figure, Vector2 face, float zoom, VectorPicture? rays = null, float? headTop = null)
{
    /// <summary>The scale at which a hero's face fills an icon.</summary>
    public const float IconScale = 0.285f;

    private const float Margin = 4, CornerRadius = 14;

    // The rays are drawn in a square of this size, and reach over the picture's sides.
    private const float RaysSize = 128, RaysPerWidth = 1.7f;

    // So that its hat fits in, a figure may shrink to this scale, and then move down by this share of the picture's height.
    private const float SmallestScaleForHat = 0.84f, LargestShiftForHat = 0.07f;

    // The ground fades from Light at the top to Main at the bottom. The foot of the picture is darkened with Deep.
    private static readonly Dictionary<string, (uint Light, uint Main, uint Deep)> Grounds = new()
    {
        ["fire"] = (0xFF9A5C, 0xD92B3E, 0x7C1238),
        ["water"] = (0x7FD4FF, 0x2B78E8, 0x163A96),
        ["wind"] = (0xA5F0B8, 0x1FAF86, 0x0E5F5C),
        ["light"] = (0xFFEFA0, 0xF7A82A, 0xA85A12),
        ["dark"] = (0xC79BFF, 0x6B36D6, 0x2E1470),
    };

    private static readonly Crop Icon = new(112, 112, IconScale, FaceY: 50, FootY: 58, Cut: 18);

    // An icon on which the screens put no stars. So less of its foot has to be darkened.
    private static readonly Crop StarlessIcon = Icon with { FootY = 96 };

    private static readonly Crop Card = new(156, 198, 0.415f, FaceY: 80, FootY: 115, Cut: 20, ShowsHat: true);
    private static readonly Crop Photo = new(268, 216, 0.56f, FaceY: 104, FootY: 200, Cut: 16);
    private static readonly Crop Portrait = new(360, 480, 0.9f, FaceY: 208, FootY: 370, Cut: 28, ShowsHat: true);

    public static (uint Light, uint Main, uint Deep) ColoursOf(string element) => Grounds[element];

    public IEnumerable<PackedAsset> Pack(string name) =>
    [
        Sprite("Game/UnitIcon/" + name, Icon),
        Sprite("Game/BattleUnitIcon/" + name, StarlessIcon),
        Sprite(PackedPaths.UnitCards + name, Card),
        Sprite(PackedPaths.UnitPortraits + name, Portrait),
    ];

    public PackedAsset IconAt(string path) => Sprite(path, StarlessIcon);

    public PackedAsset PhotoAt(string path) => Sprite(path, Photo);

    public void DrawIcon(SKCanvas canvas, float size)
    {
        canvas.Scale(size / StarlessIcon.Width);
        Draw(canvas, StarlessIcon);
    }

    private PackedAsset Sprite(string path, Crop crop)
    {
        var picture = Recorder.Record(crop.Width, crop.Height, canvas => Draw(canvas, crop));
        return PackedAsset.Json(path + Engine.Sprite.Extension, SpriteEntry.Of(picture));
    }

    private void Draw(SKCanvas canvas, Crop crop)
    {
        var (light, main, deep) = Grounds[element];
        var facePlace = new Vector2(crop.Width / 2, crop.FaceY);
        ClipToGround(canvas, crop);
        Fade(canvas, 0, crop.Height, Colour(light, 1), Colour(main, 1));

        foreach (var (radiusShare, alpha) in new[] { (0.304f, 0.24f), (0.464f, 0.17f), (0.625f, 0.11f) })
        {
            using var ring = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = crop.Width / 28 };
            ring.Color = Colour(0xFFFFFF, alpha);
            canvas.DrawCircle(facePlace.X, facePlace.Y, radiusShare * crop.Width, ring);
        }

        if (rays != null) Place(canvas, rays, new Vector2(RaysSize / 2), facePlace, crop.Width * RaysPerWidth / RaysSize);

        var (scale, shift) = FitHat(crop);
        Place(canvas, figure, face, facePlace + shift * Vector2.UnitY, scale);
        Fade(canvas, crop.FootY, crop.Height, Colour(deep, 0), Colour(deep, 0.95f));
    }

    // The figure's scale, and how far down it moves. A figure with a high hat becomes smaller first, and then moves.
    private (float Scale, float Shift) FitHat(Crop crop)
    {
        var scale = crop.Scale * zoom;
        if (!crop.ShowsHat || headTop is not { } top) return (scale, 0);

        // There is a margin above the ground, and another one between the ground's upper edge and the hat.
        var room = crop.FaceY - 2 * Margin;
        var needed = (face.Y - top) * scale;

        var shrinking = Math.Clamp(room / needed, SmallestScaleForHat, 1);
        var stillMissing = needed * shrinking - room;
        return (scale * shrinking, Math.Clamp(stillMissing, 0, LargestShiftForHat * crop.Height));
    }

    private static void ClipToGround(SKCanvas canvas, Crop crop)
    {
        var right = crop.Width - Margin;
        var bottom = crop.Height - Margin;
        using var round = new SKRoundRect(new SKRect(Margin, Margin, right, bottom), CornerRadius);

        // The corner is cut off along a slanting line. At each of its points, x + y is the same.
        var sumOnCut = right + bottom - crop.Cut;
        using var withoutCorner = SKPath.ParseSvgPathData(
            $"M0 0H{crop.Width}V{sumOnCut - crop.Width}L{sumOnCut - crop.Height} {crop.Height}H0Z");
        canvas.ClipRoundRect(round, antialias: true);
        canvas.ClipPath(withoutCorner, antialias: true);
    }

    private static void Place(SKCanvas canvas, VectorPicture picture, Vector2 anchor, Vector2 target, float scale)
    {
        using var recording = SKPicture.Deserialize(picture.ReadRecording());
        var corner = target - anchor * scale;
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

    // A kind of picture: its size, and which part of the figure it shows.
    // FaceY: The distance of the middle of the face from the upper edge.
    // FootY: The distance from the upper edge at which the picture begins to darken towards its foot.
    // Cut: The size of the lower right corner that is cut off.
    private sealed record Crop(
        float Width, float Height, float Scale, float FaceY, float FootY, float Cut, bool ShowsHat = false);
}
