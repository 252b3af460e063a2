namespace Yorunami.Client;

/// <summary>Opens the battle's treasure boxes one after the other. The best box comes last, and is the largest.</summary>
public sealed class BoxOpening : Component
{
    public const float Seconds = 2.08f;

    private const float SecondsApart = 0.13f, MostSecondsForAll = 0.4f, SecondsUntilBurst = 0.66f;
    private const float FloorShareOfBest = 0.34f;
    private const float BestScale = 1.1f, SmallerScale = 0.86f, TwoRowsScale = 0.57f;
    private const float RowPitch = 186, RowsCentre = 10;
    private const int LongestRow = 3;

    [Wired] public Transform floor = null!;
    [Wired] public Template boxTemplate = null!;

    public void Open(List<TreasureBoxData> boxes, Action whenBestBursts)
    {
        Owner.SetActive(true);
        UiSound.Play("_42_BoxOpen");
        var ranked = boxes.OrderBy(box => box.Rank).ToList();
        var gap = Math.Min(SecondsApart, MostSecondsForAll / boxes.Count);

        // The last box is the best one, unless all are equal. It stands at the right, the others to the left of it in one or two
        // rows.
        var hasBest = ranked.Count == 1 || ranked[^1].Rank > ranked[0].Rank;
        var others = hasBest ? ranked.Count - 1 : ranked.Count;
        var bestWidth = hasBest ? WidthOfBest(isAlone: others == 0) : 0;
        var rows = others > LongestRow ? 2 : 1;

        // If the boxes can't be shared equally, the first row has one more.
        var columns = (others + rows - 1) / rows;

        // Made from the last to the first, because later objects are drawn over earlier ones. So no light of the lower row falls
        // on the boxes above it.
        foreach (var (index, box) in ranked.Index().Reverse())
        {
            var opening = boxTemplate.Copy(floor.Owner).Get<OpeningBox>()!;
            if (index < others) PutInRows(opening.Transform, index);
            else Put(opening.Transform, floor.Width - bestWidth / 2, 0, BestScale);
            opening.Open(box, index * gap);
        }

        if (hasBest) Delay(whenBestBursts, (ranked.Count - 1) * gap + SecondsUntilBurst);

        void PutInRows(Transform box, int index)
        {
            var row = index / columns;
            var column = index % columns;
            var inThisRow = Math.Min(columns, others - row * columns);
            var pitch = (floor.Width - bestWidth) / columns;
            var fromLeft = (floor.Width - bestWidth) / 2 + (column - (inThisRow - 1) / 2f) * pitch;
            var y = rows == 1 ? 0 : RowsCentre + (0.5f - row) * RowPitch;
            var scale = rows == 1 ? SmallerScale : TwoRowsScale;
            Put(box, fromLeft, y, Math.Min(scale, pitch / box.Width));
        }
    }

    private float WidthOfBest(bool isAlone) => isAlone ? floor.Width : floor.Width * FloorShareOfBest;

    private void Put(Transform box, float fromLeft, float y, float scale)
    {
        box.AnchoredPosition = new Vector2(fromLeft - floor.Width / 2, y);
        box.LocalScale = new Vector3(scale);
    }
}
