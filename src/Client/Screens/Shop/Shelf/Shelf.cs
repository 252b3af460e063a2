namespace Yorunami.Client;

/// <summary>A shop's shelf: a row of stands, each with a ware, that scrolls sideways.</summary>
public sealed class Shelf : ScrollArea
{
    /// <summary>An object that gets a dot for each stand, or null. The dots of the stands in view are lit.</summary>
    public SceneObject? dots;

    public Color litDot, dimDot;

    private readonly List<(Transform Stand, Image? Dot)> places = [];

    /// <summary>Replaces all stands by new ones, one for each of these rows of the shop's table, and returns them.</summary>
    /// <param name="dropIn">
    /// Whether the wares fall onto the shelf one after the other, and the shelf scrolls back to its left end. This is false after
    /// a purchase, when the same wares are shown again.
    /// </param>
    public List<TCell> Fill<TCell, TRow>(string template, IEnumerable<TRow> rows, Action<TCell, TRow> setData, bool dropIn)
        where TCell : Component
    {
        Clear();
        List<TCell> cells = [];
        foreach (var row in rows)
        {
            // If the template is missing, it is missing for all rows.
            if (ResoucesManage.LoadPrefab<TCell>(template, Content!.Owner) is not { } cell) break;
            cell.Owner.Name = $"item_{cells.Count}";
            setData(cell, row);
            if (dropIn) cell.Get<WareStand>()!.drop.Play(cells.Count);
            places.Add((cell.Transform, AddDot()));
            cells.Add(cell);
        }

        // Both of these calls place the stands at once. Without that, the wrong dots would be lit for one frame.
        if (dropIn) ScrollTo(Axis.Horizontal, 0);
        else Content!.Owner.LayoutNow();
        return cells;
    }

    protected override void OnLateFrame()
    {
        var view = Transform.ScreenRect;
        foreach (var (stand, dot) in places)
        {
            var middle = stand.ScreenRect.Centre.X;
            var isInView = middle > view.Min.X && middle < view.Max.X;
            dot?.Color = isInView ? litDot : dimDot;
        }
    }

    private void Clear()
    {
        foreach (var (stand, dot) in places)
        {
            stand.Owner.DestroyNow();
            dot?.Owner.DestroyNow();
        }

        places.Clear();
    }

    private Image? AddDot() => dots == null ? null : ResoucesManage.LoadPrefab<Image>(PrefabPaths.SHOP_DOT_PATH, dots);
}
