namespace Yorunami.Client;

/// <summary>The ring of battle modes, which turns one slot at a time. Slot 0, at its lowest point, is the front.</summary>
public sealed class RotationScenePanel : Component
{
    public const int ArenaItem = 0, VersusItem = 1, CampsItem = 2;

    private const float HalfHeightOfMiddleLayer = 10;

    /// <summary>The layers in which items are drawn: in front, at the sides and behind.</summary>
    [Wired] public SceneObject upCont = null!, centerCont = null!, downCont = null!;

    public List<BattleModelSelectItem> itemList = [];
    public ChangeItemEventDelegate? StartChangeFun, EndChangeFun;

    /// <summary>Whether the ring turns up and down, and not sideways.</summary>
    public bool isUpAndDown;

    public float radius = 450;

    /// <summary>The seconds that one step takes.</summary>
    public float speed = 1;

    // Where each item of the list was before the present step.
    private List<Vector3> posList = [];

    // The sizes by slot. All are 1, since an item's ModeCard shrinks by itself.
    private List<Vector3> scaleList = [];

    // How many steps the present turn still takes, and its direction: 1 or −1.
    private int stepNum = 1, dir = 1;
    private int nowIndex;
    private bool isMove;

    public delegate void ChangeItemEventDelegate();

    public Signal<BattleModelSelectItem> Tapped { get; } = new();

    /// <summary>Raised after a swipe on an item, with its direction: see <see cref="RingSwipe.DirectionOf"/>.</summary>
    public Signal<int> Swiped { get; } = new();

    public int GetNowIndex() => nowIndex;

    public bool GetIsMove() => isMove;

    public void LeftChange() => ChangePage(itemList[Wrapped(nowIndex - 1)]);

    public void RightChange() => ChangePage(itemList[Wrapped(nowIndex + 1)]);

    /// <summary>Turns the ring the shorter way, until the item is in front.</summary>
    public void ChangePage(BattleModelSelectItem item)
    {
        if (isMove) return;

        // A ring with a single item still takes its step, back to the same place. So StartChangeFun and EndChangeFun are called.
        var isInFront = item.showIndex == 0;
        if (isInFront && itemList.Count > 1) return;

        var stepsBack = item.showIndex;
        var stepsOn = itemList.Count - item.showIndex;
        nowIndex = item.index;
        stepNum = Math.Min(stepsBack, stepsOn);
        dir = stepsBack < stepsOn ? -1 : 1;
        StartMove();
        StartChangeFun?.Invoke();
    }

    public void OpenModeUI(BattleModelSelectItem item)
    {
        if (isMove) return;
        switch (item.index)
        {
            case ArenaItem: OpenArena(); break;
            case VersusItem: Entrances.DuelOrPairs(); break;
            case CampsItem: Entrances.Camps(); break;
        }
    }

    public void InitItemPos()
    {
        nowIndex = 0;
        var radian = MathF.Tau / itemList.Count;
        foreach (var (slot, item) in itemList.Index())
        {
            item.index = slot;
            item.isUpDown = isUpAndDown;
            item.Transform.LocalPosition = radius * new Vector3(MathF.Sin(slot * radian), -MathF.Cos(slot * radian), 0);
        }

        RefreshPosList();
        RefreshShowIndex();
        RefreshScale();
        RefreshState();
        RefreshParent();
    }

    public void TestFun() => InitItemPos();

    protected override void OnCreated()
    {
        foreach (var item in itemList)
        {
            item.Tapped.Add(Tapped.Invoke);
            item.Swiped.Add(Swiped.Invoke);
        }
    }

    protected override void OnStarted() => InitItemPos();

    protected override void OnFrame()
    {
        if (isMove) RefreshParent();
    }

    private static void OpenArena()
    {
        if (ArenaClosedBox.CheckIsOpen()) Entrances.ArenaLobby();
    }

    private void StartMove()
    {
        // All items arrive in the same frame, in the order of the list. So the step ends when the last item of the list arrives.
        isMove = true;
        stepNum--;
        foreach (var item in itemList)
        {
            item.showIndex = Wrapped(item.showIndex + dir);
            item.Transform.TweenScale(scaleList[item.showIndex], speed);
            var placeOfNeighbour = posList[Wrapped(item.index + dir)];
            var move = item.Transform.TweenLocalPosition(placeOfNeighbour, speed);
            if (item == itemList[^1]) move.OnComplete(OnItemChangeCompleteEvent);
        }

        RefreshState();
    }

    private void OnItemChangeCompleteEvent()
    {
        RefreshPosList();
        RefreshParent();
        EndChangeFun?.Invoke();
        if (stepNum > 0) StartMove();
        else isMove = false;
    }

    private void RefreshPosList() => posList = itemList.ConvertAll(item => item.Transform.LocalPosition);

    private void RefreshShowIndex() => itemList.ForEach(item => item.showIndex = item.index);

    private void RefreshScale() => scaleList = itemList.ConvertAll(_ => Vector3.One);

    private void RefreshState() => itemList.ForEach(item => item.SetSel(item.showIndex == 0));

    private void RefreshParent()
    {
        foreach (var item in itemList)
        {
            var layer = item.Transform.LocalPosition.Y switch
            {
                < -HalfHeightOfMiddleLayer => upCont,
                > HalfHeightOfMiddleLayer => downCont,
                _ => centerCont,
            };
            if (item.Owner.Parent != layer) item.Owner.SetParent(layer);
        }
    }

    private int Wrapped(int place) => (place + itemList.Count) % itemList.Count;
}
