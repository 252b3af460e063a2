using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Makes all pictures of a person: body and faces for the scenes, the pictures for the story log, and the icon that players can
/// choose for themselves.
/// </summary>
internal sealed class Portrait(Person person, Look look)
{
    private const float HeroHeightInLog = 510, LargestScaleInLog = HeroHeightInLog / HeroLook.HeightOnCanvas;

    private const float RoomForRim = 12;

    // With less, the soft edges of the eyes, mouth and brows would become too faint.
    private const float MaskStrength = 16;

    private static readonly Rect LogFrame = new(0, 0, 420, 560);
    private static readonly PictureMotion[] FaceMotions = [PictureMotion.None, PictureMotion.Blink, PictureMotion.Talk];

    public static string BodyName(Person person) => $"{person.Id}/body";

    public static string FaceName(Person person, Expression expression) => $"{person.Id}/{expression}".ToLowerInvariant();

    public IEnumerable<PackedAsset> Pack(List<Expression> expressions) =>
        [.. person.HasFigure ? ForScenes(expressions) : [], .. ForLogAndPlayers()];

    private IEnumerable<PackedAsset> ForScenes(List<Expression> expressions)
    {
        var set = new PictureSet(person.Id);
        var body = Sticker.UpperPart(Recorder.PictureOf(look.Body), look.OnStage);
        set.Add(BodyName(person), "Character/" + BodyName(person), body);

        var faceFrame = look.OnStage.Placed(look.FaceFrame);
        foreach (var expression in expressions)
        {
            foreach (var motion in FaceMotions)
            {
                if (look.Face(expression, motion) is null) continue;

                var name = FaceName(person, expression);
                var file = "Character/" + name;
                if (motion != PictureMotion.None) file += $"-{motion}".ToLowerInvariant();
                set.Add(name, file, Face(expression, motion, look.OnStage, faceFrame), motion);
            }
        }
        return set.Assets;
    }

    private IEnumerable<PackedAsset> ForLogAndPlayers()
    {
        var atlas = $"Game/{person.RoleAtlas}/";
        var body = Recorder.PictureOf(look.Body);
        var whole = Recorder.PictureOf(look.Whole(Expression.Normal));
        var placing = PlacingInLog(body.Bounds);
        var icon = new FacePictures(person.Element, whole, look.FaceView.Point, look.FaceView.Zoom);
        return
        [
            PictureSet.Sprite(atlas + "body", Recorder.Record(LogFrame, canvas => Sticker.Draw(canvas, body, placing))),
            PictureSet.Sprite(atlas + "face", Face(Expression.Normal, PictureMotion.None, placing, LogFrame)),
            icon.IconAt(atlas + "thum"),
            icon.IconAt($"Game/CommonUI/{person.Id}_user"),
            icon.PhotoAt(atlas + "photo"),

            // On a guild's shelf, a unit is represented by a thing, which FigureStep makes. A creature stands there itself.
            .. person.IsUnit ? [] : (PackedAsset[])[ShelfThing.Of(person.Id, whole)],
        ];
    }

    private Placing PlacingInLog(Rect body)
    {
        var fittingScales = (LogFrame.Size - new Vector2(2 * RoomForRim)) / body.Size;
        var scale = Math.Min(LargestScaleInLog, Math.Min(fittingScales.X, fittingScales.Y));

        // A unit is centred on its feet, even if its hair or something that it wears reaches further to one side. The drawing of
        // anybody else is centred as a whole.
        var middle = person.IsUnit ? look.OnStage.Point.X : body.Centre.X;
        return new Placing(
            new Vector2(middle, body.Max.Y), new Vector2(LogFrame.Centre.X, LogFrame.Height - RoomForRim), scale);
    }

    // The picture of only the eyes, mouth and brows, which lies over the picture of the body. If both pictures showed the whole
    // head, the head would look less transparent than the rest while the person fades in.
    private VectorPicture Face(Expression expression, PictureMotion motion, Placing placing, Rect frame) =>
        Recorder.Record(frame, canvas =>
        {
            var patch = placing.Placed(look.FaceFrame);
            canvas.ClipRect(SKRect.Create(patch.X, patch.Y, patch.Width, patch.Height));

            // Somebody who is only heard has no face, so this picture stays empty.
            var whole = look.Face(expression, motion);
            if (string.IsNullOrEmpty(whole)) return;

            // The whole face is drawn first, because hair can hide a part of the eyes.
            canvas.SaveLayer();
            placing.Draw(canvas, Recorder.Framed(whole, look.FaceFrame));

            using var solid = SKColorFilter.CreateColorMatrix(
                [1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, MaskStrength, 0]);
            using var mask = new SKPaint { BlendMode = SKBlendMode.DstIn, ColorFilter = solid };
            canvas.SaveLayer(mask);
            placing.Draw(canvas, Recorder.Framed(look.Features(expression, motion), look.FaceFrame));
            canvas.Restore();
            canvas.Restore();
        });
}
