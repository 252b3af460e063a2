namespace Yorunami.Engine;

/// <summary>
/// Draws what lies before the figures of its object's stage: things that drift through the air, the nearest layer, and rain.
/// </summary>
internal sealed class StageForeground : Renderer
{
    private const int MoteCount = 14;
    private const float MoteSizePerWorldUnit = 100, LightMoteAlpha = 0.8f;

    // The room in which the things drift, in world units from the stage's origin.
    private const float Right = 3.8f, Left = -4.2f, Top = 1.9f, Floor = 0, Far = 5.6f, Near = -1.4f;

    // How much the nearest layer is shifted and enlarged when the camera moves, compared with the floor's far edge.
    private const float NearShare = 1.8f;

    private const double FallsPerSecond = 0.05, CrossingsPerSecond = 0.03, RadiansPerSecond = 1.5;

    public StageForeground() => SortingOrder = StageOrder.Foreground;

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (Get<Stage>() is not { IsRunning: true } stage || stage.Art == null) return;
        var layers = stage.Art.PaintedFor(painter.PixelScale);
        var local = view.For(Transform.WorldMatrix);
        for (var i = 0; i < MoteCount; i++) AddMote(i, stage.Art.Layers.Air, layers.Mote.Cutout, local);
        FlatMesh.Shared.Flush(painter, layers.Mote.Texture);
        stage.DrawUpright(painter, view, layers.Near, NearShare);
        if (stage.Art.Layers.Rains) Shower.Draw(painter, Screen.Size, Matrix3x2.Identity, stage.Tint);
    }

    private static void AddMote(int index, StageLayers.Mote mote, Cutout picture, in Projection view)
    {
        // Each thing sinks to the floor, and then begins anew at the top. It is also blown to the left, and comes back at the
        // right. The fractions by which the index is multiplied spread the things evenly.
        var fallen = (float)((index * 0.618 + Clock.Time * FallsPerSecond) % 1);
        var blown = (float)((index * 0.754 + Clock.Time * CrossingsPerSecond) % 1);
        var nearness = index * 0.37f % 1;
        var place = new Vector3(
            float.Lerp(Right, Left, blown), float.Lerp(Top, Floor, fallen), float.Lerp(Far, Near, nearness));
        var turn = (float)((Clock.Time * RadiansPerSecond + index) % Math.Tau);

        var mesh = FlatMesh.Shared;
        mesh.View = view.For(Matrix4x4.CreateScale(mote.Size / MoteSizePerWorldUnit) * Matrix4x4.CreateTranslation(place));
        var alpha = MathF.Sin(fallen * MathF.PI) * (mote.IsLight ? LightMoteAlpha : 1);
        mesh.Color = mote.Colour.WithAlpha(alpha).Packed(additive: mote.IsLight);
        mesh.AddQuad(picture, FxSquare.ToUnitSquare * Matrix3x2.CreateRotation(turn));
    }
}
