namespace Yorunami.Client;

/// <summary>
/// A portrait that fills a card of any proportion. The card's corners are cut, the lower right one the most, and its lower part
/// is shaded.
/// </summary>
public sealed class CardPicture : MeshGraphic
{
    private const float UpperCut = 7, LowerLeftCut = 3.5f, LowerRightCut = 19;
    private const float ShadedShare = 0.46f;

    public Sprite? Sprite { get; set; }
    public Color Shade { get; set; }

    protected override void Draw(MeshPen pen)
    {
        if (Sprite == null) return;

        var card = Transform.Rect;
        var top = card.Max.Y;
        var bottom = card.Y;

        // The portrait is drawn in three strips: the upper one and the lower one have the cut corners.
        var upperStripEnd = top - UpperCut;
        var lowerStripStart = bottom + LowerRightCut;
        var portrait = pen with { Sprite = Sprite };
        DrawStrip(portrait, new(top, Color, CutLeft: UpperCut, CutRight: UpperCut), new(upperStripEnd, Color));
        DrawStrip(portrait, new(upperStripEnd, Color), new(lowerStripStart, Color));
        DrawStrip(portrait, new(lowerStripStart, Color), new(bottom, Color, CutLeft: LowerLeftCut, CutRight: LowerRightCut));

        var shadeTop = bottom + card.Height * ShadedShare;
        var deepShade = Shade.WithAlpha(0.9f);
        DrawStrip(pen, new(shadeTop, Shade.WithAlpha(0)), new(lowerStripStart, deepShade));
        DrawStrip(pen, new(lowerStripStart, deepShade), new(bottom, Shade, CutLeft: LowerLeftCut, CutRight: LowerRightCut));
    }

    private void DrawStrip(MeshPen pen, Edge upper, Edge lower)
    {
        var card = Transform.Rect;

        // The portrait is as large as it must be to cover the whole card. Its top lies at the card's top, and from side to side
        // it is centred.
        var size = Sprite!.Size * Math.Max(card.Width / Sprite.Size.X, card.Height / Sprite.Size.Y);
        pen.Quad(
            At(card.X + lower.CutLeft, lower.Y, lower.Color), At(card.X + upper.CutLeft, upper.Y, upper.Color),
            At(card.Max.X - upper.CutRight, upper.Y, upper.Color), At(card.Max.X - lower.CutRight, lower.Y, lower.Color));

        Vertex At(float x, float y, Color color)
        {
            var placeInPortrait = new Vector2(0.5f + (x - card.Centre.X) / size.X, (card.Max.Y - y) / size.Y);
            return pen.Corner(new Vector2(x, y), color, placeInPortrait);
        }
    }

    // The upper or lower edge of a strip. The cuts say how far from the card's sides it begins and ends.
    private readonly record struct Edge(float Y, Color Color, float CutLeft = 0, float CutRight = 0);
}
