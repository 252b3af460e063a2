namespace Yorunami.Client;

/// <summary>
/// A carousel that turns one page for each swipe, arrow or call, and wraps round. Only three pages are placed at a time.
/// </summary>
public class UIScrollView : Component, IPressHandler, IDragHandler
{
    private const int ToNext = -1, ToPrevious = 1;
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
    private Tween? myTweener, wholeSlide;
    private (float From, float To) slide;
    private int nowPageIndex;

    private int maxPageIndex => Math.Max(itemList.Count - 1, 0);
    private bool isDrag => itemList.Count != 1;

    /// <summary>A page without a parent is taken for a pattern, and copied.</summary>
    public void SetDataList<T>(List<T> list) where T : Component
    {
        foreach (var page in itemList.Where(page => page != null)) page.SetActive(false);
        itemList = [.. list.Select(element => element.Owner.Parent is null ? element.Owner.Copy() : element.Owner)];
        foreach (var (index, page) in itemList.Index()) page.Name = "scrollItem" + index;
        refreshShowList();
        scrollRect?.Enabled = isDrag;
    }

    public int GetNowPageIndex() => nowPageIndex;

    /// <summary>Shows that page at once, without a slide.</summary>
    public void SetNowPageIndex(int index)
    {
        nowPageIndex = index;
        refreshShowList();
    }

    /// <summary>Turns one page. Mind the sense: an index below the present one turns forward.</summary>
    public void ChangePageIndex(int index)
    {
        var wrapsForward = index == 0 && nowPageIndex == maxPageIndex;
        var wrapsBack = index == maxPageIndex && nowPageIndex == 0;
        if (isDrag) Turn(wrapsForward || (!wrapsBack && index < nowPageIndex) ? ToNext : ToPrevious, dragged: 0);
    }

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

    public void leftBtnEvent() => Swipe(ToPrevious, dragged: 0);

    public void rightBtnEvent() => Swipe(ToNext, dragged: 0);

    public void OnPress(PointerEvent pointer) => DownFun?.Invoke();

    public void OnRelease(PointerEvent pointer) => UpFun?.Invoke();

    public void OnDragEnd(PointerEvent pointer)
    {
        var way = pointer.Position.X - pointer.PressPosition.X;
        Swipe(Math.Sign(way), Math.Abs(way));
    }

    protected override void OnStarted()
    {
        scrollCont.Pivot = new Vector2(0.5f);
        scrollCont.Size = new Vector2(step * maxPageIndex, height);
        scrollRect = Owner.Add<ScrollArea>();
        (scrollRect.Horizontal, scrollRect.Vertical, scrollRect.Inertia) = (horizontal, vertical, inertia);
        (scrollRect.Content, scrollRect.Movement, scrollRect.WheelStep) = (scrollCont, MovementType, 0);
        scrollRect.Enabled = isDrag;
        leftBtn?.Clicked.Add(leftBtnEvent);
        rightBtn?.Clicked.Add(rightBtnEvent);
    }

    // Of two pages the other one is both neighbours: it stands on the side that comes into view.
    protected override void OnLateFrame()
    {
        if (itemList.Count != 2) return;
        var other = itemList[myTweener is { IsDone: false } ? nowPageIndex : 1 - nowPageIndex];
        if (other != null) other.Transform.LocalPosition = new Vector3(scrollCont.LocalPosition.X > 0 ? -step : step, 0, 0);
    }

    private void Swipe(int dir, float dragged)
    {
        if (!isDrag) return;
        Turn(dir, dragged);
        UiSound.Swipe();
    }

    private void Turn(int dir, float dragged)
    {
        myTweener?.Complete();
        nowPageIndex = Wrapped(nowPageIndex - dir);
        AllowTurning(false);
        slide = (scrollCont.LocalPosition.X, step * dir);
        myTweener = dragged > 0 ? Slide(Math.Max(step - dragged, 0) / step * SlideSeconds) : WholeSlide();
        MoveStartFun?.Invoke();
    }

    // Pages that turn by themselves leave no garbage.
    private Tween WholeSlide()
    {
        wholeSlide?.Restart();
        return wholeSlide ??= Slide(SlideSeconds);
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

    private int Wrapped(int index) => index < 0 ? maxPageIndex : index > maxPageIndex ? 0 : index;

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
            (page.Transform.LocalPosition, page.Transform.LocalScale) = (new Vector3(offset * step, 0, 0), Vector3.One);
            page.SetActive(true);
        }
    }
}
