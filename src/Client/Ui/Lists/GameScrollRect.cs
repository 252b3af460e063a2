namespace Yorunami.Client;

/// <summary>
/// A long list of equal cells on a grid. Only one page of them is active under the content; the others wait in a hidden copy of
/// it.
/// </summary>
[Unused("every cell is made beforehand; RowList makes only those in and around sight")]
public class GameScrollRect : ScrollArea
{
    /// <summary>Across the way of scrolling these count the cells of a line; along it, the lines that are kept active.</summary>
    public int columnCount = 1, rowCount = 1;

    public Vector2 cellSize;

    /// <summary>Between the cells, and before the first row and column.</summary>
    public Vector2 spacing;

    private readonly List<SceneObject> items = [], currentShowList = [];
    private int beginIndex = -1;
    private bool isForce, isUpdateDue;

    /// <summary>Every item, in the order shown.</summary>
    public IReadOnlyList<SceneObject> dataList => items;

    /// <summary>Where the items outside the page wait.</summary>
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

    /// <summary>The items added last are shown at once, not a frame later.</summary>
    public void AddItemCompleteEvent() => GSRValueChanged();

    /// <summary>Destroys the item; the content keeps its size.</summary>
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

    /// <summary>Scrolls the item's line to the start of the view.</summary>
    public void GotoIndex(int itemIndex, float offsetY = 0)
    {
        StopMovement();
        var (now, start) = (Content!.AnchoredPosition, spacing + itemSize * (itemIndex / LineLength));
        Content.AnchoredPosition = RunsSideways ? new Vector2(-start.X, now.Y + offsetY) : new Vector2(now.X, start.Y + offsetY);
    }

    /// <summary>Lets the window of active items follow the content.</summary>
    public void GSRValueChanged()
    {
        beginIndex = GetMinIndex();
        RefreshShowList(isForce);
        isForce = false;
    }

    /// <summary>Near the end the window is the last page of items, which need not begin a line.</summary>
    public int GetMinIndex()
    {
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
