namespace Yorunami.Client;

/// <summary>
/// Shows one of several pages. By a swipe or a button, the player turns to the next or the previous page. After the last page
/// comes the first. Only the present page and its two neighbours are active.
/// </summary>
public class UIScrollView : Component, IPressHandler, IDragHandler
{
    // The directions in which the pages move on the screen, along X.
    private const int ToNext = -1, ToPrevious = 1, ToPresent = 0;
    private const float SlideSeconds = 0.5f;

    public bool horizontal = true, vertical, inertia;
    public ScrollMovement MovementType;
    [Wired] public Transform scrollCont = null!;
    public Button? leftBtn, rightBtn;

    /// <summary>The distance between the centres of two pages.</summary>
    public float step = 325;

    public float height;
    public Action? DownFun, UpFun, MoveStartFun, MoveEndFun;

    private List<SceneObject> itemList = [];
    private ScrollArea? scrollRect;

    // The latest movement of the pages. Null if none has begun since ClearAll.
    private Tween? myTweener;

    // The movement over a whole page. It is kept, since a new one for each page would make garbage.
    private Tween? wholeSlide;
    private (float From, float To) slide;
    private int nowPageIndex;

    private int maxPageIndex => Math.Max(itemList.Count - 1, 0);

    // Whether the pages can be turned. This is false only for a single page. Without any page, a turn shows nothing.
    private bool isDrag => itemList.Count != 1;

    /// <summary>Sets the pages. If a page has no parent, a copy of it is shown.</summary>
    public void SetDataList<T>(List<T> list) where T : Component
    {
        foreach (var page in itemList.Where(page => page != null)) page.SetActive(false);
        itemList = [.. list.Select(element => element.Owner.Parent is null ? element.Owner.Copy() : element.Owner)];
        foreach (var (index, page) in itemList.Index()) page.Name = "scrollItem" + index;
        refreshShowList();
        scrollRect?.Enabled = isDrag;
    }

    public int GetNowPageIndex() => nowPageIndex;

    /// <summary>Shows a page at once, without a movement.</summary>
    public void SetNowPageIndex(int index)
    {
        nowPageIndex = index;
        refreshShowList();
    }

    /// <summary>
    /// Turns by one page. Despite the method's name, the index isn't that of the new page: any index below the present one means
    /// the next page, and any other index means the previous page.
    /// </summary>
    public void ChangePageIndex(int index)
    {
        if (isDrag) Turn(index < nowPageIndex ? ToNext : ToPrevious, draggedDistance: 0);
    }

    /// <summary>Turns to the next page, without the sound of <see cref="rightBtnEvent"/>.</summary>
    public void ShowNextPage()
    {
        if (isDrag) Turn(ToNext, draggedDistance: 0);
    }

    /// <summary>
    /// Stops the movement, and sets the present index back to 0. The page in the middle stays until <see cref="SetDataList"/> or
    /// <see cref="SetNowPageIndex"/> is called.
    /// </summary>
    public void ClearAll()
    {
        nowPageIndex = 0;
        if (myTweener is null) return;
        myTweener.Kill();
        myTweener = null;
        scrollCont.LocalPosition = Vector3.Zero;
        AllowTurning(true);
        MoveEndFun?.Invoke();
    }

    public void leftBtnEvent() => Swipe(ToPrevious, draggedDistance: 0);

    public void rightBtnEvent() => Swipe(ToNext, draggedDistance: 0);

    public void OnPress(PointerEvent pointer) => DownFun?.Invoke();

    public void OnRelease(PointerEvent pointer) => UpFun?.Invoke();

    public void OnDragEnd(PointerEvent pointer)
    {
        // If a box or another view has appeared over the pages meanwhile, the drag is reported to end exactly where it began.
        // Then the present page moves back to its place.
        var isCancelled = pointer.Position == pointer.PressPosition;
        var moved = pointer.Position.X - pointer.PressPosition.X;
        var dir = moved < 0 ? ToNext : ToPrevious;
        Swipe(isCancelled ? ToPresent : dir, draggedDistance: Math.Abs(moved));
    }

    protected override void OnStarted()
    {
        scrollCont.Pivot = new Vector2(0.5f);
        scrollCont.Size = new Vector2(step * maxPageIndex, height);
        scrollRect = Owner.Add<ScrollArea>();
        scrollRect.Horizontal = horizontal;
        scrollRect.Vertical = vertical;
        scrollRect.Inertia = inertia;
        scrollRect.Content = scrollCont;
        scrollRect.Movement = MovementType;
        scrollRect.WheelStep = 0;
        scrollRect.Enabled = isDrag;
        leftBtn?.Clicked.Add(leftBtnEvent);
        rightBtn?.Clicked.Add(rightBtnEvent);
    }

    // If there are only two pages, the page that isn't in the middle is both the next and the previous one. While the pages move,
    // this puts it on the side that comes into view.
    protected override void OnLateFrame()
    {
        if (itemList.Count != 2) return;

        // While the pages turn, nowPageIndex already names the page that comes in. At all other times it names the page in the
        // middle.
        var isTurning = myTweener is { IsDone: false } && slide.To != 0;
        var neighbour = itemList[isTurning ? nowPageIndex : 1 - nowPageIndex];
        if (neighbour == null) return;
        neighbour.Transform.LocalPosition = new Vector3(scrollCont.LocalPosition.X > 0 ? -step : step, 0, 0);
    }

    private void Swipe(int dir, float draggedDistance)
    {
        if (!isDrag) return;
        Turn(dir, draggedDistance);
        UiSound.Swipe();
    }

    private void Turn(int dir, float draggedDistance)
    {
        myTweener?.Complete();
        nowPageIndex = Wrapped(nowPageIndex - dir);
        AllowTurning(false);
        slide = (scrollCont.LocalPosition.X, step * dir);
        var remainingShare = Math.Max(step - draggedDistance, 0) / step;
        myTweener = draggedDistance > 0 ? Slide(remainingShare * SlideSeconds) : WholeSlide();
        MoveStartFun?.Invoke();
    }

    private Tween WholeSlide()
    {
        if (wholeSlide is null) wholeSlide = Slide(SlideSeconds);
        else wholeSlide.Restart();
        return wholeSlide;
    }

    private Tween Slide(float seconds) => Tween.Number(scrollCont, 0, 1, seconds, Place).OnComplete(MoveCompleteEvent);

    private void Place(float share) =>
        scrollCont.LocalPosition = scrollCont.LocalPosition with { X = float.Lerp(slide.From, slide.To, share) };

    private void MoveCompleteEvent()
    {
        AllowTurning(true);
        refreshShowList();
        MoveEndFun?.Invoke();
    }

    private void AllowTurning(bool allowed)
    {
        scrollRect?.Enabled = allowed && isDrag;
        leftBtn?.Enabled = allowed;
        rightBtn?.Enabled = allowed;
    }

    private int Wrapped(int index)
    {
        if (index < 0) return maxPageIndex;
        return index > maxPageIndex ? 0 : index;
    }

    private void refreshShowList()
    {
        foreach (var page in itemList) page.SetActive(false);
        if (itemList.Count == 0) return;
        nowPageIndex = Wrapped(nowPageIndex);
        scrollCont.LocalPosition = Vector3.Zero;
        var reach = isDrag ? 1 : 0;
        for (var offset = -reach; offset <= reach; offset++)
        {
            var page = itemList[Wrapped(nowPageIndex + offset)];
            if (page.Parent != scrollCont.Owner) page.SetParent(scrollCont.Owner);
            page.Transform.LocalPosition = new Vector3(offset * step, 0, 0);
            page.Transform.LocalScale = Vector3.One;
            page.SetActive(true);
        }
    }
}
