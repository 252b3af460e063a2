using System.Numerics;

namespace Yorunami.Pack;

/// <summary>
/// The look of a unit, whose expressions have other eyes, mouths and brows. Each face is drawn together with the whole figure,
/// since hair can hide a part of the eyes.
/// </summary>
internal sealed class HeroLook(FigureSources sources, HeroRecipe recipe, IEnumerable<string> files) : Look
{
    public const float HeightOnCanvas = 780;

    private const string HappyEyes = "unit/eyes-happy", RoundEyes = "unit/eyes-round", ClosedEyes = "rig/eyes-closed";
    private const string CalmMouth = "unit/mouth-calm", OpenMouth = "unit/mouth-open", ShoutingMouth = "rig/mouth-shout";

    private const float HeightOnStage = 712;

    public override IEnumerable<string> Sources => files;
    public override string Fingerprint => recipe.Fingerprint;

    // The figure stands on the point (305, 856) of the drawing. In a scene, this point lies 178 below the line at which figures
    // are cut off, so the feet are never seen.
    public override Placing OnStage { get; } = new(new Vector2(305, 856), new Vector2(0, 178), HeightOnStage / HeightOnCanvas);
    public override (Vector2 Point, float Zoom) FaceView => (HeroRecipe.FaceMiddle, 1);
    public override string Body => recipe.WholeFigure(eyes: "", mouth: "", brows: "");
    public override Rect FaceFrame => new(180, 196, 240, 186);

    public override string Whole(Expression expression) => Face(expression)!;

    public override string? Face(Expression expression, PictureMotion motion = PictureMotion.None) =>
        ElementsOf(expression, motion) is { } face ? recipe.WholeFigure(face.Eyes, face.Mouth, face.Brows) : null;

    public override string Features(Expression expression, PictureMotion motion) =>
        ElementsOf(expression, motion) is { } face ? recipe.Palette.Paint(face.Eyes + face.Mouth + face.Brows) : "";

    // Null for a blink of eyes that are closed anyway.
    private (string Eyes, string Mouth, string Brows)? ElementsOf(Expression expression, PictureMotion motion)
    {
        var (eyes, mouth, brows) = DrawingNamesOf(expression);
        if (motion == PictureMotion.Blink)
        {
            if (eyes is HappyEyes or ClosedEyes) return null;
            eyes = ClosedEyes;
        }

        // While the unit talks, the game changes between this face and the plain face. So this face needs a different mouth.
        if (motion == PictureMotion.Talk) mouth = mouth is CalmMouth or ShoutingMouth ? OpenMouth : CalmMouth;
        return (Drawing(eyes), Drawing(mouth), Drawing(brows));
    }

    private (string Eyes, string Mouth, string Brows) DrawingNamesOf(Expression expression)
    {
        var eyes = "unit/eyes-" + recipe["eyes"];
        var mouth = "unit/mouth-" + recipe["mouth"];
        var brows = "unit/brows-" + recipe["brows"];

        // Happy eyes are drawn shut. A troubled or an angry face needs open eyes.
        var openEyes = eyes == HappyEyes ? RoundEyes : eyes;
        return expression switch
        {
            Expression.Smile => (HappyEyes, OpenMouth, brows),
            Expression.Surprised => (RoundEyes, ShoutingMouth, brows),
            Expression.Troubled => (openEyes, CalmMouth, "rig/brows-sad"),
            Expression.Sad => (ClosedEyes, CalmMouth, "rig/brows-sad"),
            Expression.Angry => (openEyes, ShoutingMouth, "rig/brows-angry"),
            Expression.Proud => (eyes, "unit/mouth-grin", "unit/brows-bold"),
            _ => (eyes, mouth, brows),
        };
    }

    private string Drawing(string name) => sources.SvgElements("Figures", name);
}
