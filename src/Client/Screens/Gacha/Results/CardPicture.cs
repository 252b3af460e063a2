namespace Yorunami.Client;

/// <summary>
/// A portrait that fills a card of any proportion. The card's corners are cut, the lower right one the most, and its foot is
/// shaded.
/// </summary>
public sealed class CardPicture : MeshGraphic
{
    /// <summary>
    /// How much is cut off from an upper corner, and from the lower right one. From the lower left one, it is half as much as
    /// from an upper one.
    /// </summary>
    private const float Corner = 7, Cut = 19;

    /// <summary>The shaded share of the card's height.</summary>
    private const float FootShare = 0.46f;

    public Sprite? Sprite { get; set; }

    /// <summary>The colour of the shade at the card's foot.</summary>
    public Color Foot { get; set; }

    protected override void Draw(MeshPen pen)
    {
        if (Sprite == null) return;

        var card = Transform.Rect;
        var top = card.Max.Y;
        var bottom = card.Y;

        // The portrait is drawn in three strips: the one with the upper corners, the middle one, and the one with the lower
        // corners.
        var portrait = pen with { Sprite = Sprite };
        Strip(portrait, (top, Corner, Corner, Color), (top - Corner, 0, 0, Color));
        Strip(portrait, (top - Corner, 0, 0, Color), (bottom + Cut, 0, 0, Color));
        Strip(portrait, (bottom + Cut, 0, 0, Color), (bottom, Corner / 2, Cut, Color));

        var shadeTop = bottom + card.Height * FootShare;
        var halfShade = Foot.WithAlpha(0.9f);
        Strip(pen, (shadeTop, 0, 0, Foot.WithAlpha(0)), (bottom + Cut, 0, 0, halfShade));
        Strip(pen, (bottom + Cut, 0, 0, halfShade), (bottom, Corner / 2, Cut, Foot));
    }

    /// <summary>Draws a part of the card between two heights.</summary>
    /// <param name="upper">The upper edge. Left and Right are how much is cut off from it at either end.</param>
    /// <param name="lower">The lower edge, likewise.</param>
    private void Strip(
        MeshPen pen, (float Y, float Left, float Right, Color Color) upper,
        (float Y, float Left, float Right, Color Color) lower)
    {
        var card = Transform.Rect;

        // The portrait is as large as it must be to cover the whole card.
        var size = Sprite!.Size * Math.Max(card.Width / Sprite.Size.X, card.Height / Sprite.Size.Y);
        pen.Quad(
            At(card.X + lower.Left, lower.Y, lower.Color), At(card.X + upper.Left, upper.Y, upper.Color),
            At(card.Max.X - upper.Right, upper.Y, upper.Color), At(card.Max.X - lower.Right, lower.Y, lower.Color));

        Vertex At(float x, float y, Color color) =>
            pen.Corner(new Vector2(x, y), color, new Vector2(0.5f + (x - card.Centre.X) / size.X, (card.Max.Y - y) / size.Y));
    }
}
