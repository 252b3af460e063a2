namespace Yorunami.Client;

/// <summary>The ring of battle modes. It turns one slot at a time; slot 0, its lowest point, is the front.</summary>
public sealed class RotationScenePanel : Component
{
    public const int ArenaItem = 0, VersusItem = 1, CampsItem = 2;

    private const float MiddleBand = 10;

    /// <summary>The layers of the items in front, at the sides and behind.</summary>
    [Wired] public SceneObject upCont = null!, centerCont = null!, downCont = null!;

    public List<BattleModelSelectItem> itemList = [];
    public ChangeItemEventDelegate? StartChangeFun, EndChangeFun;
    public bool isUpAndDown;
    public float radius = 450;

    /// <summary>The seconds that one step takes.</summary>
    public float speed = 1;

    private List<Vector3> posList = [], scaleList = [];
    private int stepNum = 1, dir = 1, nowIndex;
    private bool isMove;

    public delegate void ChangeItemEventDelegate();

    public Signal<BattleModelSelectItem> Tapped { get; } = new();

    /// <summary>Tells of a swipe on an item: see <see cref="BattleModeSelectDragChange.Swiped"/>.</summary>
    public Signal<int> Swiped { get; } = new();

    public int GetNowIndex() => nowIndex;

    public bool GetIsMove() => isMove;

    public void LeftChange() => ChangePage(itemList[Wrapped(nowIndex - 1)]);

    public void RightChange() => ChangePage(itemList[Wrapped(nowIndex + 1)]);

    /// <summary>Brings the item to the front, by the shorter way.</summary>
    public void ChangePage(BattleModelSelectItem item)
    {
        if (isMove || (item.showIndex == 0 && itemList.Count > 1)) return;
        var (back, onward) = (item.showIndex, itemList.Count - item.showIndex);
        (nowIndex, stepNum, dir) = (item.index, Math.Min(back, onward), back < onward ? -1 : 1);
        StartMove();
        StartChangeFun?.Invoke();
    }

    public void OpenModeUI(BattleModelSelectItem item)
    {
        if (isMove) return;
        switch (item.index)
        {
            case ArenaItem: OpenArena(); break;
            case VersusItem: Entrances.Versus(); break;
            case CampsItem: Entrances.Camps(); break;
        }
    }

    public void InitItemPos()
    {
        nowIndex = 0;
        var radian = MathF.Tau / itemList.Count;
        foreach (var (slot, item) in itemList.Index())
        {
            (item.index, item.isUpDown) = (slot, isUpAndDown);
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

    // Every item moves to the place of its neighbour in the list. The last tween ends last, when all have arrived.
    private void StartMove()
    {
        isMove = true;
        stepNum--;
        foreach (var item in itemList)
        {
            item.showIndex = Wrapped(item.showIndex + dir);
            item.Transform.TweenScale(scaleList[item.showIndex], speed);
            var move = item.Transform.TweenLocalPosition(posList[Wrapped(item.index + dir)], speed);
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
                < -MiddleBand => upCont,
                > MiddleBand => downCont,
                _ => centerCont,
            };
            if (item.Owner.Parent != layer) item.Owner.SetParent(layer);
        }
    }

    private int Wrapped(int place) => (place + itemList.Count) % itemList.Count;
}
