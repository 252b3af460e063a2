namespace Yorunami.Engine;

/// <summary>A stage as a still picture on the canvas, seen from the front and stretched over the rectangle.</summary>
public sealed class StagePicture : Graphic
{
    private const float Horizon = 236, FloorEdge = 350, TileWidth = 600, TileDepth = 1.13f;
    private const int FloorRows = 4;

    private static readonly Vector2 Sheet = new(1136, 640);
    private static readonly Color FarFloor = new(0.74f, 0.72f, 0.82f);

    /// <summary>Painting begins as soon as it is set.</summary>
    public StageArt? Art
    {
        get;
        set
        {
            if (value != field) GiveBack(field);
            field = value;
            value?.Prepare();
        }
    }

    protected override void OnDestroyed() => GiveBack(Art);

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        if (Art == null) return;
        var (painter, rect, tint) = (brush.Painter, Transform.Rect, Color * brush.Tint);
        var layers = Art.PaintedFor(painter.PixelScale);
        var sheetToScreen = Matrix3x2.CreateScale(new Vector2(rect.Width, -rect.Height) / Sheet)
            * Matrix3x2.CreateTranslation(rect.Min.X, rect.Max.Y) * toScreen;
        (FlatMesh.Shared.View, FlatMesh.Shared.Color) = (new Projection(new Matrix4x4(sheetToScreen)), tint.Packed());
        painter.Opaque = tint.A >= 1;
        Stage.DrawCovered(painter, layers.Backdrop);
        DrawFloor(painter, layers.Floor.Texture, sheetToScreen, tint);
        painter.Opaque = false;
        Stage.DrawCovered(painter, layers.Middle);
        Stage.DrawCovered(painter, layers.Near);
    }

    // A battle on the same stage goes on using its pixels.
    private static void GiveBack(StageArt? art)
    {
        if (art != null && !Host.Service<SceneDrawing>().Covers.Exists(cover => (cover as Stage)?.Art == art)) art.Unpaint();
    }

    private static void DrawFloor(Painter painter, Texture tile, Matrix3x2 sheetToScreen, Color tint)
    {
        for (var row = 0f; row < FloorRows; row++)
        {
            var (far, near) = (row / FloorRows, (row + 1) / FloorRows);
            painter.Quads(tile, [Corner(0, near), Corner(0, far), Corner(Sheet.X, far), Corner(Sheet.X, near)]);
        }

        Vertex Corner(float x, float nearness)
        {
            var y = float.Lerp(FloorEdge, Sheet.Y, nearness);
            var distance = (Sheet.Y - Horizon) / (y - Horizon);
            var onFloor = new Vector2((x - Sheet.X / 2) * distance / TileWidth, -distance / TileDepth);
            var light = Color.Lerp(FarFloor, Color.White, Math.Min(nearness * 2, 1));
            return new Vertex(Vector2.Transform(new Vector2(x, y), sheetToScreen), onFloor, (light * tint).Packed(), distance);
        }
    }
}
