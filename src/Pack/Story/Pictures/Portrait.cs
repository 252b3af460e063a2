using System.Numerics;

namespace Yorunami.Pack;

/// <summary>All pictures of one person: body and faces for the scenes, the atlas of the story log, and a player's head.</summary>
internal sealed class Portrait(Person person, Look look)
{
    private const float TallestInLog = 510f / 780, RoomForRim = 12;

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
                if (look.Face(expression, variant) is not { } face) continue;
                var file = $"Character/{name}{(variant == PictureMotion.None ? "" : $"-{variant}".ToLowerInvariant())}";
                set.Add(name, file, Face(face, look.OnStage, look.OnStage.Around(look.FaceFrame)), variant);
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
            PictureSet.Sprite(atlas + "face", Face(look.Face(Expression.Normal)!, placing, RoleFrame)),
            icon.IconAt(atlas + "thum"),
            icon.IconAt($"Game/CommonUI/{person.Id}_user"),
            icon.PhotoAt(atlas + "photo"),

            // A creature has no thing of its own, so its figure stands there.
            .. person.IsHero ? [] : (PackedAsset[])[ShelfThing.Of(person.Id, Recorder.Piece(look.Whole(Expression.Normal)))],
        ];
    }

    private VectorPicture Face(string elements, Placing placing, Rect frame) => Recorder.Record(frame, canvas =>
    {
        var patch = placing.Around(look.FaceFrame);
        canvas.ClipRect(SkiaSharp.SKRect.Create(patch.X, patch.Y, patch.Width, patch.Height));
        if (elements != "") placing.Draw(canvas, Recorder.Framed(elements, look.FaceFrame));
    });
}
