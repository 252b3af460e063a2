using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>All pictures of one person: body and faces for the scenes, the atlas of the story log, and a player's head.</summary>
internal sealed class Portrait(Person person, Look look)
{
    private const float TallestInLog = 510f / 780, RoomForRim = 12;

    /// <summary>So many times stronger a feature counts where it is faint, so that its soft edge isn't thinned twice.</summary>
    private const float Solidity = 16;

    private static readonly Rect RoleFrame = new(0, 0, 420, 560);
    private static readonly PictureMotion[] Variants = [PictureMotion.None, PictureMotion.Blink, PictureMotion.Talk];

    public static string BodyName(Person person) => $"{person.Id}/body";

    public static string FaceName(Person person, Expression expression) => $"{person.Id}/{expression}".ToLowerInvariant();

    public IEnumerable<PackedAsset> Pack(List<Expression> expressions) =>
        [.. person.HasFigure ? OnStage(expressions) : [], .. InLog()];

    private IEnumerable<PackedAsset> OnStage(List<Expression> expressions)
    {
        var set = new PictureSet(person.Id);
        set.Add(BodyName(person), "Character/" + BodyName(person), Sticker.UpperPart(Recorder.Piece(look.Body), look.OnStage));
        foreach (var expression in expressions)
        {
            var name = FaceName(person, expression);
            foreach (var variant in Variants)
            {
                if (look.Face(expression, variant) is null) continue;
                var file = $"Character/{name}{(variant == PictureMotion.None ? "" : $"-{variant}".ToLowerInvariant())}";
                set.Add(name, file, Face(expression, variant, look.OnStage, look.OnStage.Around(look.FaceFrame)), variant);
            }
        }
        return set.Assets;
    }

    private IEnumerable<PackedAsset> InLog()
    {
        var (atlas, body, bounds) = ($"Game/{person.RoleAtlas}/", Recorder.Piece(look.Body), Recorder.Piece(look.Body).Bounds);
        var room = (RoleFrame.Size - new Vector2(2 * RoomForRim)) / bounds.Size;
        var placing = new Placing(
            new Vector2(person.IsHero ? look.OnStage.Point.X : bounds.Centre.X, bounds.Max.Y),
            new Vector2(RoleFrame.Centre.X, RoleFrame.Height - RoomForRim), Math.Min(TallestInLog, Math.Min(room.X, room.Y)));
        var icon =
            new FacePictures(person.Element, Recorder.Piece(look.Whole(Expression.Normal)), look.Head.Point, look.Head.Zoom);
        return
        [
            PictureSet.Sprite(atlas + "body", Recorder.Record(RoleFrame, canvas => Sticker.Draw(canvas, body, placing))),
            PictureSet.Sprite(atlas + "face", Face(Expression.Normal, PictureMotion.None, placing, RoleFrame)),
            icon.IconAt(atlas + "thum"),
            icon.IconAt($"Game/CommonUI/{person.Id}_user"),
            icon.PhotoAt(atlas + "photo"),

            // A creature has no thing of its own, so its figure stands there.
            .. person.IsHero ? [] : (PackedAsset[])[ShelfThing.Of(person.Id, Recorder.Piece(look.Whole(Expression.Normal)))],
        ];
    }

    private VectorPicture Face(Expression expression, PictureMotion variant, Placing placing, Rect frame) =>
        Recorder.Record(frame, canvas =>
        {
            var patch = placing.Around(look.FaceFrame);
            canvas.ClipRect(SKRect.Create(patch.X, patch.Y, patch.Width, patch.Height));
            if (look.Face(expression, variant) is not ({ Length: > 0 } and var whole)) return;
            canvas.SaveLayer();
            placing.Draw(canvas, Recorder.Framed(whole, look.FaceFrame));
            using var solid = SKColorFilter.CreateColorMatrix([1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, Solidity, 0]);
            using var shape = new SKPaint { BlendMode = SKBlendMode.DstIn, ColorFilter = solid };
            canvas.SaveLayer(shape);
            placing.Draw(canvas, Recorder.Framed(look.Features(expression, variant), look.FaceFrame));
            canvas.Restore();
            canvas.Restore();
        });
}
