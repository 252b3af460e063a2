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
        DrawStrip(portrait, (top, UpperCut, UpperCut, Color), (upperStripEnd, 0, 0, Color));
        DrawStrip(portrait, (upperStripEnd, 0, 0, Color), (lowerStripStart, 0, 0, Color));
        DrawStrip(portrait, (lowerStripStart, 0, 0, Color), (bottom, LowerLeftCut, LowerRightCut, Color));

        var shadeTop = bottom + card.Height * ShadedShare;
        var deepShade = Shade.WithAlpha(0.9f);
        DrawStrip(pen, (shadeTop, 0, 0, Shade.WithAlpha(0)), (lowerStripStart, 0, 0, deepShade));
        DrawStrip(pen, (lowerStripStart, 0, 0, deepShade), (bottom, LowerLeftCut, LowerRightCut, Shade));
    }

    private void DrawStrip(
        MeshPen pen, (float Y, float CutLeft, float CutRight, Color Color) upper,
        (float Y, float CutLeft, float CutRight, Color Color) lower)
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
}
