namespace Yorunami.Client;

/// <summary>The battle's boxes fall in and burst open, one after the other. The best is the last and the largest.</summary>
public sealed class BoxOpening : Component
{
    public const float Seconds = 2.08f;

    /// <summary>Between the first box and the last, however many there are.</summary>
    private const float LongestSpread = 0.4f, SecondsApart = 0.13f;

    /// <summary>After which a box shows what it holds.</summary>
    private const float BurstSeconds = 0.66f;

    /// <summary>The share of the floor's width that is the best one's.</summary>
    private const float BestShare = 0.34f;

    private const float BestScale = 1.1f, SmallerScale = 0.86f, TwoRowsScale = 0.57f;
    private const float RowPitch = 186, RowsCentre = 10;
    private const int LongestRow = 3;

    [Wired] public Transform floor = null!;
    [Wired] public Template boxTemplate = null!;

    /// <param name="astonish">Called when the best one shows what it holds.</param>
    public void Open(List<TreasureBoxData> boxes, Action astonish)
    {
        Owner.SetActive(true);
        UiSound.Play("_42_BoxOpen");
        var ranked = boxes.OrderBy(Rarity).ToList();
        var gap = Math.Min(SecondsApart, LongestSpread / boxes.Count);
        var hasBest = ranked.Count == 1 || Rarity(ranked[^1]) > Rarity(ranked[0]);
        var others = ranked.Count - (hasBest ? 1 : 0);
        var bestWidth = !hasBest ? 0 : others == 0 ? floor.Width : floor.Width * BestShare;
        var rows = others > LongestRow ? 2 : 1;
        var columns = (others + rows - 1) / rows;

        // From the last to the first, so that no light falls on the boxes of the row above.
        foreach (var (index, box) in ranked.Index().Reverse())
        {
            var opening = boxTemplate.Copy(floor.Owner).Get<OpeningBox>()!;
            if (index < others) PutInRows(opening.Transform, index);
            else Put(opening.Transform, floor.Width - bestWidth / 2, 0, BestScale);
            opening.Open(box, index * gap);
        }

        if (hasBest) Delay(astonish, (ranked.Count - 1) * gap + BurstSeconds);

        void PutInRows(Transform box, int index)
        {
            var (row, column) = (index / columns, index % columns);
            var inThisRow = Math.Min(columns, others - row * columns);
            var pitch = (floor.Width - bestWidth) / columns;
            var x = (floor.Width - bestWidth) / 2 + (column - (inThisRow - 1) / 2f) * pitch;
            Put(box, x, rows == 1 ? 0 : RowsCentre + (0.5f - row) * RowPitch,
                Math.Min(rows == 1 ? SmallerScale : TwoRowsScale, pitch / box.Width));
        }
    }

    private static int Rarity(TreasureBoxData box) => box.OfItsRarity([1, 2, 3, 4]);

    private void Put(Transform box, float x, float y, float scale) =>
        (box.AnchoredPosition, box.LocalScale) = (new Vector2(x - floor.Width / 2, y), new Vector3(scale));
}
