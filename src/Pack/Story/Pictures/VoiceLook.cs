using System.Numerics;

namespace Yorunami.Pack;

/// <summary>The look of somebody who is only heard. Where a picture is needed, it shows the radio.</summary>
internal sealed class VoiceLook(FigureSources sources) : Look
{
    private const string Radio = "radio";

    public override IEnumerable<string> Sources => [$"{Script.Folder}/{Radio}.svg"];
    public override string Fingerprint => "";
    public override Placing OnStage => throw new NotSupportedException("Who is only heard never stands in a scene.");
    public override (Vector2 Point, float Zoom) FaceView => (new Vector2(300, 600), 0.62f);
    public override string Body => sources.SvgElements(Script.Folder, Radio);
    public override Rect FaceFrame => new(0, 0, 600, 900);

    public override string Face(Expression expression, PictureMotion motion = PictureMotion.None) => "";
}
