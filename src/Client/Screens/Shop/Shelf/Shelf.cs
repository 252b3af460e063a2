namespace Yorunami.Client;

/// <summary>A row of stands that scrolls sideways.</summary>
public sealed class Shelf : ScrollArea
{
    /// <summary>If given, it gets a dot for each stand; those in view are lit.</summary>
    public SceneObject? dots;

    public Color litDot, dimDot;

    private readonly List<(Transform Stand, Image? Dot)> places = [];

    /// <summary>Replaces the stands.</summary>
    /// <param name="isNew">Other goods than before: they drop in, and the row returns to its left end.</param>
    public List<TCell> Fill<TCell, TRow>(string template, IEnumerable<TRow> rows, Action<TCell, TRow> setData, bool isNew)
        where TCell : Component
    {
        Clear();
        List<TCell> cells = [];
        foreach (var row in rows)
        {
            if (ResoucesManage.LoadPrefab<TCell>(template, Content!.Owner) is not { } cell) break;
            cell.Owner.Name = $"item_{cells.Count}";
            setData(cell, row);
            if (isNew) cell.Get<WareStand>()!.drop.Play(cells.Count);
            places.Add((cell.Transform, AddDot()));
            cells.Add(cell);
        }

        if (isNew) ScrollTo(Axis.Horizontal, 0);
        else Content!.Owner.LayoutNow();
        return cells;
    }

    protected override void OnLateFrame()
    {
        var view = Transform.ScreenRect;
        foreach (var (stand, dot) in places)
            dot?.Color = stand.ScreenRect.Centre.X is var x && x > view.Min.X && x < view.Max.X ? litDot : dimDot;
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
