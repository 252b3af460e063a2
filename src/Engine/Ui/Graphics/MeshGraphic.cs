namespace Yorunami.Engine;

/// <summary>A graphic that computes its shapes anew in every frame. They must stay within its rectangle.</summary>
public abstract class MeshGraphic : Graphic
{
    protected MeshGraphic() => Touchable = false;

    protected abstract void Draw(MeshPen pen);

    protected sealed override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        brush.Painter.Material = null;
        Draw(new MeshPen(brush.Painter, toScreen, brush.Tint));
    }
}
