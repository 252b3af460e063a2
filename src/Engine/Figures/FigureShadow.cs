namespace Yorunami.Engine;

/// <summary>
/// Draws a soft shadow on the floor under a figure. It becomes smaller and paler when the figure leaves the ground.
/// </summary>
public sealed class FigureShadow : Renderer
{
    internal const float GoneAtHeight = 0.51f;

    private const float DepthPerWidth = 0.8f;

    internal static readonly Color Shade = Color.FromRgb(0x0D082E, 0.75f);

    public FigureShadow() => SortingOrder = StageOrder.Shadows;

    /// <summary>The figure that casts the shadow. It no longer draws a spot under its feet by itself.</summary>
    public Figure? Figure
    {
        get;
        set
        {
            field = value;
            value?.Shadow = 0;
        }
    }

    // Wider than the figure, since a shadow is hardly visible near its edge.
    internal static float WidthFor(float halfWidth) => 1.7f * (2 * halfWidth);

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (Figure == null || !Figure.IsRunning || Figure.ShownFade <= 0) return;
        if (Figure.AtlasFor(painter.PixelScale) is not { } atlas) return;

        var foot = Figure.Foot;
        var floor = Transform.Position.Y;

        // 0 on the floor, and 1 at the height where the shadow is gone.
        var rise = Math.Clamp((foot.Y - floor) / GoneAtHeight, 0, 1);
        var width = WidthFor(Figure.HalfWidth) * (1 - rise / 3);

        var mesh = FlatMesh.Shared;
        mesh.View = view.For(Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(foot with { Y = floor }));
        mesh.Color = Shade.WithAlpha(Shade.A * (1 - rise) * Figure.ShownFade * alpha).Packed();
        var softSpot = atlas.Pieces["glow"];
        mesh.AddQuad(softSpot, FxSquare.At(Vector2.Zero, new Vector2(width, width * DepthPerWidth)));
        mesh.Flush(painter, atlas.Texture);
    }
}
