/*
 * Draws a sprite as one quad, laid out around the pivot in the object's own space and projected
 * corner by corner. The base class sets the material before Draw, and logs what it throws.
 */
namespace Yorunami.Engine;

public class SpriteRenderer : Renderer
{
    private const float CanvasUnitsPerWorldUnit = 100;

    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the sprite brightens what lies behind it instead of covering it.</summary>
    public bool Additive { get; set; }

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (Sprite == null) return;
        var local = view.For(Transform.WorldMatrix);
        var size = Sprite.Size / CanvasUnitsPerWorldUnit;
        // The pivot lies at the local origin: a sprite of 200 by 100 with pivot (0.5, 0.5) reaches
        // from (-1, -0.5) to (1, 0.5).
        var min = -Transform.Pivot * size;
        var max = (Vector2.One - Transform.Pivot) * size;
        var pixels = new Vector2(Sprite.Texture.Width, Sprite.Texture.Height);
        var from = Sprite.Region.Min / pixels;
        var to = Sprite.Region.Max / pixels;
        var color = Color.WithAlpha(Color.A * alpha).Packed(Additive);
        // Texture rows count downwards while local y points up, so the lower corners take to.Y.
        painter.Quads(Sprite.Texture,
        [
            local.Project(new Vector3(min, 0), new Vector2(from.X, to.Y), color),
            local.Project(new Vector3(min.X, max.Y, 0), from, color),
            local.Project(new Vector3(max, 0), new Vector2(to.X, from.Y), color),
            local.Project(new Vector3(max.X, min.Y, 0), to, color),
        ]);
    }
}
