namespace Yorunami.Client;

/// <summary>
/// A long list of equal cells on a grid. Only one page of them is active under the content; the others wait in a hidden copy of
/// it.
/// </summary>
public class GameScrollRect : ScrollArea
{
    /// <summary>Across the way of scrolling these count the cells of a line; along it, the lines that are kept active.</summary>
    public int columnCount = 1, rowCount = 1;

    public Vector2 cellSize;

    /// <summary>Between the cells, and before the first row and column.</summary>
    public Vector2 spacing;

    private const float LongestStay = 0.4f;

    private readonly List<SceneObject> items = [], currentShowList = [], former = [];
    private int beginIndex = -1, expected;
    private bool isForce, isUpdateDue;

    /// <summary>Every item, in the order shown.</summary>
    public IReadOnlyList<SceneObject> dataList => items;

    /// <summary>Where the items outside the page wait. An item made here is not woken just to be put to sleep.</summary>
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
        FitContent();
        UpdateNextFrame();
    }

    /// <summary>Keeps room for so many items until the adding is complete, so that the list stays scrolled as it is.</summary>
    public void Expect(int count) => expected = count;

    /// <summary>The items added last are shown at once, not a frame later.</summary>
    public void AddItemCompleteEvent()
    {
        expected = 0;
        ShowAdded();
    }

    /// <summary>The items so far are shown, though others will follow.</summary>
    public void ShowAdded()
    {
        RemoveFormer();
        FitContent();
        GSRValueChanged();
    }

    /// <summary>Lays the same items out on another grid.</summary>
    public void Reshape(int columns, int rows, Vector2 cell, Vector2 gap)
    {
        (columnCount, rowCount, cellSize, spacing) = (columns, rows, cell, gap);
        RemoveFormer();
        foreach (var item in currentShowList) Park(item);
        foreach (var item in items) item.Transform.Size = cell;
        FitContent();
        GSRValueChanged();
    }

    /// <summary>Scrolls so that the item is as near to the middle as the ends allow.</summary>
    public void Centre(SceneObject item)
    {
        var (axis, beside) = (RunsSideways ? Axis.Horizontal : Axis.Vertical, ((Viewport ?? Transform).Size - cellSize) / 2);
        GotoIndex(Math.Max(items.IndexOf(item), 0), RunsSideways ? 0 : -beside.Y);
        if (RunsSideways) Content!.AnchoredPosition += beside with { Y = 0 };
        ScrollTo(axis, Math.Clamp(Value[(int)axis], 0, 1));
        GSRValueChanged();
    }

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
        RemoveFormer();
        SceneObject[] removed = [.. items];
        items.Clear();
        currentShowList.Clear();
        foreach (var item in removed) item.DestroyNow();
    }

    /// <summary>Removes all, but what is in view stays there for a moment, until other items are shown.</summary>
    public void Replace()
    {
        if (former.Count == 0) Delay(RemoveFormer, LongestStay);
        var inView = former.Count > 0 ? [.. former] : currentShowList.ToArray();
        former.Clear();
        items.RemoveAll(inView.Contains);
        RemoveAll();
        former.AddRange(inView);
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
        if (former.Count > 0) return;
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

    private void RemoveFormer()
    {
        former.ForEach(item => item.DestroyNow());
        former.Clear();
    }

    private void FitContent()
    {
        var lines = (Math.Max(items.Count, expected) + LineLength - 1) / LineLength;
        Content!.Size = itemSize * (RunsSideways ? new Vector2(lines, rowCount) : new Vector2(columnCount, lines));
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
