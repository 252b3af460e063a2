namespace Yorunami.Client;

/// <summary>
/// A long list of cells of the same size. Only the cells of one page are active; the others are kept in a hidden object.
/// </summary>
[Unused("every cell is made beforehand; RowList makes only those in and around sight")]
public class GameScrollRect : ScrollArea
{
    public int columnCount = 1, rowCount = 1;
    public Vector2 cellSize;

    /// <summary>The space between two cells, and before the first row and column.</summary>
    public Vector2 spacing;

    private readonly List<SceneObject> items = [], currentShowList = [];

    private int beginIndex = -1;

    // Whether the next refresh also places those items anew that are already active.
    private bool isForce;
    private bool isUpdateDue;

    public IReadOnlyList<SceneObject> dataList => items;

    public SceneObject contentBackup { get; private set; } = null!;

    public Vector2 itemSize => cellSize + spacing;
    public int GetPageSize => columnCount * rowCount;

    private bool RunsSideways => Horizontal && !Vertical;
    private int LineLength => RunsSideways ? rowCount : columnCount;

    public void Add(Transform rectTransform)
    {
        var item = rectTransform.Owner;
        Park(item);
        item.Name = "item_" + items.Count;
        items.Add(item);
        rectTransform.LocalScale = Vector3.One;
        rectTransform.Pivot = rectTransform.AnchorMin = rectTransform.AnchorMax = Vector2.UnitY;
        rectTransform.Size = cellSize;
        var lines = (items.Count + LineLength - 1) / LineLength;
        Content!.Size = itemSize * (RunsSideways ? new Vector2(lines, rowCount) : new Vector2(columnCount, lines));
        UpdateNextFrame();
    }

    /// <summary>Shows newly added items immediately. Without this call they are shown in the next frame.</summary>
    public void AddItemCompleteEvent() => GSRValueChanged();

    /// <summary>Destroys an item. The content keeps its size.</summary>
    public void Remove(Transform rectTransform)
    {
        items.Remove(rectTransform.Owner);
        currentShowList.Remove(rectTransform.Owner);
        rectTransform.Owner.DestroyNow();
        isForce = true;
        UpdateNextFrame();
    }

    public void RemoveAll()
    {
        SceneObject[] removed = [.. items];
        items.Clear();
        currentShowList.Clear();
        foreach (var item in removed) item.DestroyNow();
    }

    public void Sort(Comparison<SceneObject> comparison) => Sort(0, items.Count, comparison);

    public void Sort(int index, int count, Comparison<SceneObject> comparison)
    {
        items.Sort(index, count, Comparer<SceneObject>.Create(comparison));
        beginIndex = GetMinIndex();
        RefreshShowList(force: true);
    }

    /// <summary>Scrolls so that the item's row, or column in a horizontal list, is the first that is seen.</summary>
    public void GotoIndex(int itemIndex, float offsetY = 0)
    {
        StopMovement();
        var now = Content!.AnchoredPosition;
        var start = spacing + itemSize * (itemIndex / LineLength);
        Content.AnchoredPosition = RunsSideways ? new Vector2(-start.X, now.Y + offsetY) : new Vector2(now.X, start.Y + offsetY);
    }

    /// <summary>Activates the items that are seen now.</summary>
    public void GSRValueChanged()
    {
        beginIndex = GetMinIndex();
        RefreshShowList(isForce);
        isForce = false;
    }

    /// <summary>
    /// The index of the first item that has to be active. Near the end of the list this is the first item of the last page,
    /// even if it isn't the first item of its row.
    /// </summary>
    public int GetMinIndex()
    {
        // How many columns and rows have been scrolled out of sight. The content moves to the left and up when it is scrolled.
        var scrolled = Content!.AnchoredPosition * new Vector2(-1, 1) / (itemSize * Content.LocalScale.AsVector2());
        var linesPast = (int)Math.Clamp(RunsSideways ? scrolled.X : scrolled.Y, 0, items.Count);
        return Math.Max(Math.Min(linesPast * LineLength, items.Count - GetPageSize), 0);
    }

    public void RefreshShowList(bool force)
    {
        var first = Math.Clamp(beginIndex, 0, items.Count);
        var count = Math.Min(GetPageSize, items.Count - first);
        foreach (var item in currentShowList)
            if (items.IndexOf(item, first, count) < 0) Park(item);
        currentShowList.Clear();
        for (var index = first; index < first + count; index++)
        {
            if (force || !items[index].ActiveSelf) Show(index);
            currentShowList.Add(items[index]);
        }
    }

    public void SetItemPostion(int index, Transform rectTransform)
    {
        var (line, place) = Math.DivRem(index, LineLength);
        var cell = RunsSideways ? new Vector2(line, place) : new Vector2(place, line);
        rectTransform.AnchoredPosition = (cell * itemSize + spacing) * new Vector2(1, -1);
    }

    protected override void OnCreated()
    {
        contentBackup = new SceneObject("contentBackup", Owner);
        contentBackup.Transform.CopyFrom(Content!);
        contentBackup.SetActive(false);
        Changed.Add(_ => GSRValueChanged());
    }

    private void Show(int index)
    {
        var item = items[index];
        item.SetParent(Content!.Owner);
        item.Transform.LocalScale = Vector3.One;
        SetItemPostion(index, item.Transform);
        item.SetActive(true);
    }

    private void Park(SceneObject item)
    {
        item.SetActive(false);
        item.SetParent(contentBackup);
    }

    private void UpdateNextFrame()
    {
        if (!isUpdateDue) StartRoutine(UpdateAfterAFrame());
    }

    private IEnumerable<Wait> UpdateAfterAFrame()
    {
        isUpdateDue = true;
        yield return Wait.NextFrame;
        isUpdateDue = false;
        GSRValueChanged();
    }
}
