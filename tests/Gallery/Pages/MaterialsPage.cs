/*
 * Draws one picture four times in a row, first without a material and then with three shaders, so
 * that they can be compared on the same image. Build pairs each name with its material and sets
 * out the columns, and Make turns a shader and its numbers into a material.
 */
namespace Yorunami.Gallery;

/// <summary>Shows the same picture as each shader draws it.</summary>
internal sealed class MaterialsPage : GalleryPage
{
    private const string Card = "Game/Unit/Image/IconSmall/minamo";

    private static readonly TextStyle Caption = new() { Size = 17, Alignment = TextAlignment.Centre };

    public override void Build(SceneObject canvas)
    {
        (string Name, Material? Material)[] samples =
        [
            ("plain", null),
            ("grey", new Material(Shaders.Grey)),
            ("flash", Make(Shaders.Figure, ("White", 0.6f))),
            ("shine", Make(Shaders.Shine, ("_X", -1), ("_Y", -0.5f), ("_StartPoint", -0.75f), ("_Width", 0.3f))),
        ];
        foreach (var (column, (name, material)) in samples.Index())
        {
            // The picture and its caption share a centre: in column 0 that is 58 + 156 / 2 = 40 +
            // 192 / 2 = 136.
            canvas.AddImage(Card, new Rect(58 + column * 216, 194, 156, 198)).Material = material;
            canvas.AddText(name, new Rect(40 + column * 216, 400, 192, 32), Caption);
        }
    }

    private static Material Make(string shader, params (string Name, float Value)[] values)
    {
        var material = new Material(shader);
        foreach (var (name, value) in values) material.Set(name, value);
        return material;
    }
}
