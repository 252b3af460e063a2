/*
 * Sets up a camera as the stage uses it, and gives derived tests ready figures, effects and packed
 * assets. Art comes from the asset bundles on disk, while the rig and the effect book are built
 * in. What a renderer draws is caught by a painter that keeps vertices instead of making pixels,
 * so tests can measure shapes directly.
 */
namespace Yorunami.Engine.Tests;

/// <summary>The base of tests that look at the game's own figures, effects and stages through the stage's camera.</summary>
public abstract class StageTest : HostTest
{
    /// <summary>
    /// The path starts from the folder of the test program, not from the working directory, so
    /// tests find the bundles wherever they are started.
    /// </summary>
    private static readonly string Bundles =
        Path.GetFullPath("../../../content/server/androidResource/AssetBundle", AppContext.BaseDirectory);

    protected StageTest()
    {
        Camera = new SceneObject("Camera").Add<Camera>();
        StageLens.Fit(Camera);
    }

    protected Camera Camera { get; }

    /// <summary>
    /// The bundle's name is also its path below the folder: "Maps/B05" opens Maps/B05.assetbundle.
    /// A missing bundle or asset is not reported here but shows up in the test that uses it.
    /// </summary>
    protected static T Packed<T>(string bundle, string name) where T : Asset, IAssetKind<T> => Bundle.Open(
        Path.Combine(Bundles, $"{bundle}.assetbundle"), bundle)!.Load<T>(name)!;

    /// <summary>The names of all units in their first form. Later forms and creatures have a hyphen in their names.</summary>
    protected static IEnumerable<string> PackedUnits() => Directory
        .EnumerateFiles(Path.Combine(Bundles, "Units"))
        .Select(file => Path.GetFileNameWithoutExtension(file)["UM_".Length..])
        .Where(name => !name.Contains('-'));

    protected static Figure NewFigure(string name, int facing = 1)
    {
        // The figure is set up as a draft and woken last, so that its components never start
        // without art, rig and facing.
        var draft = SceneObject.Draft(name);
        var figure = draft.Add<Figure>();
        figure.Art = Packed<FigureArt>($"Units/UM_{name}", name);
        figure.Rig = Resources.BuiltIn<Rig>("Figures/rig");
        figure.Facing = facing;
        draft.Transform.LocalAngles = new Vector3(0, 180, 0);
        draft.Wake();
        return figure;
    }

    protected static ParticleEffect NewEffect(string name)
    {
        var effect = new SceneObject(name).Add<ParticleEffect>();
        effect.Book = Resources.BuiltIn<EffectBook>("Figures/effects");
        effect.Effect = name;
        // All effects get the same palette, so a test of a neutral effect needs no element of its
        // own.
        effect.Palette = "fire";
        return effect;
    }

    /// <summary>The screen points of all that a renderer draws.</summary>
    protected List<Vector2> Drawn(Renderer renderer, float windowScale = 1)
    {
        // Each call has its own painter, so two results can be compared without one overwriting
        // the other.
        var painter = new PointPainter { WindowScale = windowScale };
        renderer.Draw(painter, Camera.Projection, 1);
        return painter.Points;
    }

    protected sealed class PointPainter : Painter
    {
        /// <summary>
        /// The room is reserved at once so that the list needn't grow while a test measures
        /// allocations.
        /// </summary>
        public List<Vector2> Points { get; } = new(20_000);

        /// <summary>The colours of the points, or null if the test doesn't need them.</summary>
        public List<uint>? Colors { get; init; }

        public float WindowScale { get; init; } = 1;

        public override float PixelScale => WindowScale;
        public override Material? Material { get; set; }
        public override bool Opaque { get; set; }

        /// <summary>
        /// Indices are of no use here: each vertex is noted once, however many triangles share it.
        /// </summary>
        public override void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices) => Triangles(texture, vertices, []);

        public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
        {
            foreach (var vertex in vertices)
            {
                Points.Add(vertex.Position);
                Colors?.Add(vertex.Color);
            }
        }

        public override void KeepPicture(Rect screenRect) { }

        public override void CoverWithKept(Rect screenRect, float alpha) { }

        /// <summary>
        /// Clips are ignored, so points outside a clipped area are recorded too.
        /// </summary>
        public override void PushClip(Rect screenRect) { }

        public override void PopClip() { }
    }
}
