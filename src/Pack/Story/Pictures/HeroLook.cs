using System.Numerics;

namespace Yorunami.Pack;

/// <summary>
/// The look of a unit, whose expressions have other eyes, mouths and brows. Each face is drawn with the whole head, since
/// hair lies over it.
/// </summary>
internal sealed class HeroLook(FigureSources sources, HeroRecipe recipe, IEnumerable<string> files) : Look
{
    private const string Happy = "unit/eyes-happy", Round = "unit/eyes-round", Closed = "rig/eyes-closed";
    private const string Calm = "unit/mouth-calm", Open = "unit/mouth-open", Shout = "rig/mouth-shout";

    /// <summary>The height of a unit on its canvas, and on the screen if one could see it down to the foot.</summary>
    private const float HeightOnCanvas = 780, HeightOnStage = 712;

    public override IEnumerable<string> Sources => files;
    public override string Fingerprint => recipe.Fingerprint;

    // The point between the feet lies 178 below the line at which figures end, so the feet are never seen.
    public override Placing OnStage { get; } = new(new Vector2(305, 856), new Vector2(0, 178), HeightOnStage / HeightOnCanvas);
    public override (Vector2 Point, float Zoom) Head => (HeroRecipe.Face, 1);
    public override string Body => recipe.Still(eyes: "", mouth: "", brows: "");
    public override Rect FaceFrame => new(180, 196, 240, 186);

    // The face is drawn with the whole figure already.
    public override string Whole(Expression expression) => Face(expression)!;

    public override string? Face(Expression expression, PictureMotion variant = PictureMotion.None) =>
        DrawingsOf(expression, variant) is { } face ? recipe.Still(face.Eyes, face.Mouth, face.Brows) : null;

    public override string Features(Expression expression, PictureMotion variant) =>
        DrawingsOf(expression, variant) is { } face ? recipe.Palette.Paint(face.Eyes + face.Mouth + face.Brows) : "";

    /// <summary>The SVG elements of the features, or null for a blink of eyes that are closed anyway.</summary>
    private (string Eyes, string Mouth, string Brows)? DrawingsOf(Expression expression, PictureMotion variant)
    {
        var (eyes, mouth, brows) = FeaturesOf(expression);
        if (variant == PictureMotion.Blink)
        {
            if (eyes is Happy or Closed) return null;
            eyes = Closed;
        }

        // The game changes between this face and the plain one, so its mouth has to be another one.
        if (variant == PictureMotion.Talk) mouth = mouth is Calm or Shout ? Open : Calm;
        return (Drawing(eyes), Drawing(mouth), Drawing(brows));
    }

    /// <summary>
    /// The names of the drawings for an expression. Where it needs no special one, that is the unit's own drawing.
    /// </summary>
    private (string Eyes, string Mouth, string Brows) FeaturesOf(Expression expression)
    {
        var eyes = "unit/eyes-" + recipe["eyes"];
        var mouth = "unit/mouth-" + recipe["mouth"];
        var brows = "unit/brows-" + recipe["brows"];

        // Happy eyes are drawn shut, which suits no trouble and no anger.
        var serious = eyes == Happy ? Round : eyes;
        return expression switch
        {
            Expression.Smile => (Happy, Open, brows),
            Expression.Surprised => (Round, Shout, brows),
            Expression.Troubled => (serious, Calm, "rig/brows-sad"),
            Expression.Sad => (Closed, Calm, "rig/brows-sad"),
            Expression.Angry => (serious, Shout, "rig/brows-angry"),
            Expression.Proud => (eyes, "unit/mouth-grin", "unit/brows-bold"),
            _ => (eyes, mouth, brows),
        };
    }

    private string Drawing(string name) => sources.Elements("Figures", name);
}
