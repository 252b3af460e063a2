namespace Yorunami.Client;

/// <summary>A shop's shelf: a row of stands, each with a ware, that scrolls sideways.</summary>
public sealed class Shelf : ScrollArea
{
    /// <summary>An object that gets a dot for each stand, or null. The dots of the stands in view are lit.</summary>
    public SceneObject? dots;

    public Color litDot, dimDot;

    private readonly List<(Transform Stand, Image? Dot)> stands = [];

    /// <summary>Replaces all stands by new ones, one for each of these rows of the shop's table, and returns them.</summary>
    /// <param name="dropIn">
    /// Whether the wares fall onto the shelf one after the other, and the shelf scrolls back to its left end. This is false after
    /// a purchase, when the same wares are shown again.
    /// </param>
    public List<TStand> Fill<TStand, TRow>(string template, IEnumerable<TRow> rows, Action<TStand, TRow> setData, bool dropIn)
        where TStand : Component
    {
        Clear();
        List<TStand> filled = [];
        foreach (var row in rows)
        {
            if (ResoucesManage.LoadPrefab<TStand>(template, Content!.Owner) is not { } stand) break;
            stand.Owner.Name = $"item_{filled.Count}";
            setData(stand, row);
            if (dropIn) stand.Get<WareStand>()!.drop.Play(placeOnShelf: filled.Count);
            stands.Add((stand.Transform, AddDot()));
            filled.Add(stand);
        }

        // Both of these calls place the stands at once. Without that, the wrong dots would be lit for one frame.
        if (dropIn) ScrollTo(Axis.Horizontal, 0);
        else Content!.Owner.LayoutNow();
        return filled;
    }

    protected override void OnLateFrame()
    {
        var view = Transform.ScreenRect;
        foreach (var (stand, dot) in stands)
        {
            var middle = stand.ScreenRect.Centre.X;
            var isInView = middle > view.Min.X && middle < view.Max.X;
            dot?.Color = isInView ? litDot : dimDot;
        }
    }

    private void Clear()
    {
        foreach (var (stand, dot) in stands)
        {
            stand.Owner.DestroyNow();
            dot?.Owner.DestroyNow();
        }

        stands.Clear();
    }

    private Image? AddDot() => dots == null ? null : ResoucesManage.LoadPrefab<Image>(PrefabPaths.SHOP_DOT_PATH, dots);
}
