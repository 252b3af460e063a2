/*
 * Spreads the effects of the built-in book over as many pages as they need. The instance without
 * effects serves only to make these pages in Leaves; each of them then puts its share into a grid,
 * with a figure under each effect.
 */
namespace Yorunami.Gallery;

/// <summary>Shows every effect, each on a figure of its own.</summary>
public sealed class EffectsPage : GalleryPage
{
    private const int Columns = 5, Rows = 3;

    private int Number { get; init; }
    private string[] Effects { get; init; } = [];

    public override string Name => $"Effects-{Number}";
    public override float ShotTime => Number == 1 ? 0.2f : 0.45f;

    /// <summary>
    /// At most 15 to a page: 32 effects would make pages of 15, 15 and 2.
    /// </summary>
    public override IEnumerable<GalleryPage> Leaves() => Resources.BuiltIn<EffectBook>("Figures/effects")!.Effects.Keys
        .Chunk(Columns * Rows)
        .Select((effects, index) => new EffectsPage { Number = index + 1, Effects = effects });

    public override void Build(SceneObject canvas)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Orthographic = true;
        camera.Transform.Position = new Vector3(0, 0, -10);
        foreach (var (index, effect) in Effects.Index())
        {
            // The cell serves only for the caption and the position. Figure and effect are root
            // objects in the world, so the feet are set 0.68 units below the cell's position.
            var feet = Cast.Cell(canvas, index, Columns, Rows, effect).Transform.Position - new Vector3(0, 0.68f, 0);
            Cast.Effect(effect, Cast.Figure("homura", null, feet, size: 0.8f), "fire");
        }
    }
}
