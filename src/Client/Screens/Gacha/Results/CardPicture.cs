namespace Yorunami.Client;

/// <summary>A portrait that fills a card of any proportion, with the label's cut corner and a shaded foot.</summary>
public sealed class CardPicture : MeshGraphic
{
    private const float Corner = 7, Cut = 19, FootShare = 0.46f;

    public Sprite? Sprite { get; set; }
    public Color Foot { get; set; }

    protected override void Draw(MeshPen pen)
    {
        if (Sprite == null) return;
        var card = Transform.Rect;
        var (top, shadeTop) = (card.Max.Y, card.Y + card.Height * FootShare);
        var portrait = pen with { Sprite = Sprite };
        Strip(portrait, (top, Corner, Corner, Color), (top - Corner, 0, 0, Color));
        Strip(portrait, (top - Corner, 0, 0, Color), (card.Y + Cut, 0, 0, Color));
        Strip(portrait, (card.Y + Cut, 0, 0, Color), (card.Y, Corner / 2, Cut, Color));
        Strip(pen, (shadeTop, 0, 0, Foot.WithAlpha(0)), (card.Y + Cut, 0, 0, Foot.WithAlpha(0.9f)));
        Strip(pen, (card.Y + Cut, 0, 0, Foot.WithAlpha(0.9f)), (card.Y, Corner / 2, Cut, Foot));
    }

    private void Strip(
        MeshPen pen, (float Y, float Left, float Right, Color Color) upper,
        (float Y, float Left, float Right, Color Color) lower)
    {
        var card = Transform.Rect;
        var size = Sprite!.Size * Math.Max(card.Width / Sprite.Size.X, card.Height / Sprite.Size.Y);
        pen.Quad(
            At(card.X + lower.Left, lower.Y, lower.Color), At(card.X + upper.Left, upper.Y, upper.Color),
            At(card.Max.X - upper.Right, upper.Y, upper.Color), At(card.Max.X - lower.Right, lower.Y, lower.Color));

        Vertex At(float x, float y, Color color) =>
            pen.Corner(new Vector2(x, y), color, new Vector2(0.5f + (x - card.Centre.X) / size.X, (card.Max.Y - y) / size.Y));
    }
}
