namespace Yorunami.Engine;

/// <summary>
/// The place of a battle: a floor in perspective between flat pictures, for a camera that <see cref="StageLens"/> has set up. The
/// stage's origin is the middle of the front row of figures.
/// </summary>
public sealed class Stage : Renderer
{
    // The floor's edges in world units, and the width of the tile that covers the floor.
    private const float FarEdge = 6.55f, NearEdge = -3.3f, HalfWidth = 4.9f, TileWidth = 1.6f;
    private const float FloorMiddle = 1.3f;
    private const float LightInMiddle = 1.12f, LightLoss = 0.42f, DarkestFloor = 0.42f;
    private const int FloorColumns = 10, FloorRows = 8;

    // How much wider than the screen the flat pictures are, so that their edges stay hidden while the camera moves.
    private const float Overhang = 1.03f;

    // How much the backdrop follows the camera's movement, compared with the floor's far edge. It follows less, since it is
    // further away.
    private const float BackdropShare = 0.3f;

    // How far the backdrop's upper and lower edges are stretched out beyond its picture, as a share of its height. Otherwise a
    // gap would be seen when the camera shakes.
    private const float BackdropSlack = 0.05f;

    public Stage() => SortingOrder = StageOrder.Scenery;

    public StageArt? Art { get; set; }
    public Color Tint { get; set; } = Color.White;

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (Art == null) return;

        // The figures, which are drawn after the stage, take this light.
        painter.Light = Art.Layers.Light * Tint;
        var layers = Art.PaintedFor(painter.PixelScale);
        painter.Opaque = true;
        DrawBackdrop(painter, view, layers.Backdrop);
        DrawFloor(painter, view, layers.Floor);
        painter.Opaque = false;
        DrawUpright(painter, view, layers.Middle, share: 1);
    }

    /// <summary>Draws a flat picture. Its empty cells are left out, since each pixel takes time.</summary>
    /// <param name="share">How much the picture follows the camera's movement, compared with the floor's far edge.</param>
    internal void DrawUpright(Painter painter, in Projection view, StageArt.Layer layer, float share)
    {
        const float cell = 1f / Coverage.Cells;
        PrepareForFlatPicture(view, share);
        for (var row = 0; row < Coverage.Cells; row++)
        {
            // Neighbouring cells are drawn as one patch. There are 32 cells, but 64 bits, so that a shift can go past the last
            // cell.
            ulong cells = layer.Cutout.Coverage.VisibleCells(row);
            while (cells != 0)
            {
                var from = BitOperations.TrailingZeroCount(cells);
                var to = from + BitOperations.TrailingZeroCount(~(cells >> from));
                AddPatch(layer.Cutout, new Vector2(from, row) * cell, new Vector2(to, row + 1) * cell);
                cells &= ulong.MaxValue << to;
            }
        }
        FlatMesh.Shared.Flush(painter, layer.Texture);
    }

    protected override void OnCreated() => Owner.GetOrAdd<StageForeground>();

    protected override void OnEnabled()
    {
        // A stage with art fills the whole screen, so the last frame's picture needn't be cleared first.
        if (Art != null) Host.Service<SceneDrawing>().FullScreenRenderers.Add(this);
    }

    protected override void OnDisabled() => Host.Service<SceneDrawing>().FullScreenRenderers.Remove(this);

    protected override void OnDestroyed() => Art?.Unpaint();

    private static void AddPatch(Cutout picture, Vector2 from, Vector2 to)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            var across = corner % 2 == 0 ? from.X : to.X;
            var down = corner < 2 ? from.Y : to.Y;
            FlatMesh.Shared.Add(picture.PointAt(across, down), new Vector2(across, down));
        }
        FlatMesh.Shared.JoinGrid(1, 1);
    }

    private void DrawBackdrop(Painter painter, in Projection view, StageArt.Layer layer)
    {
        PrepareForFlatPicture(view, BackdropShare);
        AddPatch(layer.Cutout, new Vector2(0, -BackdropSlack), new Vector2(1, 1 + BackdropSlack));
        FlatMesh.Shared.Flush(painter, layer.Texture);
    }

    private void DrawFloor(Painter painter, in Projection view, StageArt.Layer layer)
    {
        var mesh = FlatMesh.Shared;
        mesh.View = view.For(Transform.WorldMatrix);
        for (var row = 0f; row <= FloorRows; row++)
        {
            for (var column = 0f; column <= FloorColumns; column++)
            {
                var x = float.Lerp(-HalfWidth, HalfWidth, column / FloorColumns);
                var z = float.Lerp(FarEdge, NearEdge, row / FloorRows);

                // The floor gets darker with the distance from its middle. The squared distance is about 1 at the far edge and at
                // the sides.
                var fromMiddle = z - FloorMiddle;
                var squaredDistance = x * x / 24 + fromMiddle * fromMiddle / 27;
                var light = Math.Clamp(LightInMiddle - LightLoss * squaredDistance, DarkestFloor, 1);
                var violetLight = new Color(light, light * 0.97f, Math.Min(1, light * 1.06f));
                mesh.Color = (violetLight * Tint).WithAlpha(1).Packed();
                mesh.Add(new Vector3(x, 0, z), new Vector2(x, -z) / TileWidth);
            }
        }
        mesh.JoinGrid(FloorColumns, FloorRows);
        mesh.Flush(painter, layer.Texture);
    }

    private void PrepareForFlatPicture(in Projection view, float share)
    {
        // While the camera is at rest, this point above the floor's far edge is seen at the vanishing point. Where it is seen now
        // tells how far the camera's movement has shifted it.
        var point = StageLens.RestPosition with { Z = FarEdge };
        var vanishing = StageLens.VanishingPoint;
        var own = view.For(Transform.WorldMatrix);
        var seen = own.Project(point, uv: default, color: 0).Position;
        var shift = seen - vanishing;

        // The length of a world unit beside the point, compared with its length while the camera is at rest.
        var seenBeside = own.Project(point + Vector3.UnitX, uv: default, color: 0).Position;
        var growth = (seenBeside.X - seen.X) / StageLens.ScaleAt(FarEdge);

        // The picture ends at the lower edge of the screen, so a shift up leaves a gap below the picture. To keep this gap small,
        // the vertical share is at most 1, even for a picture in front of the figures.
        var pictureShift = shift * new Vector2(share, Math.Min(1, share));
        var pictureGrowth = float.Lerp(1, growth, share);

        // In the picture y points down, and on the screen up.
        var upright = Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(0, Screen.Size.Y);
        var toScreen = upright
            * Matrix3x2.CreateScale(pictureGrowth * Overhang, pictureGrowth, vanishing)
            * Matrix3x2.CreateTranslation(pictureShift);
        FlatMesh.Shared.View = new Projection(new Matrix4x4(toScreen));
        FlatMesh.Shared.Color = Tint.WithAlpha(1).Packed();
    }
}
