namespace Yorunami.Client;

/// <summary>
/// The list of units that friends lend, drawn as a train with a unit at each window. Below the train, a card tells about one
/// unit: the friend's unit in the team or, if there is none, a unit that the player has tapped.
/// </summary>
public sealed class FriendTrain : Component
{
    private const float ArrivalSeconds = 0.5f;
    private const int SearchTab = 2;

    [Wired] public UnitListAndHorizontal friendUnitList = null!;
    [Wired] public Transform train = null!;
    [Wired] public TabBar elements = null!;

    /// <summary>Replaces all windows if the train has no units. It tells the reason.</summary>
    [Wired] public SceneObject emptyWindow = null!;

    /// <summary>Shown in the place of windows that have no unit.</summary>
    [Wired] public List<SceneObject> darkWindows = [];

    [Wired] public Text emptyTxt = null!, hintTxt = null!;
    [Wired] public FriendCard card = null!;
    [Wired] public GameButton goBtn = null!, makeRoomBtn = null!;

    private Tween? arrival;

    private bool IsEmpty => emptyWindow.ActiveSelf;

    /// <param name="element">The element that the units must have, or 0 for all.</param>
    public void ListFriends(int element = 0)
    {
        elements.Select(element);
        Refresh();
        friendUnitList.ScrollToStart();
    }

    public void Refresh()
    {
        var element = elements.Current;

        // A friend's unit that has helped the player isn't in this list until it has rested.
        var rested = DataManage.GetInstance().friendUnitList;
        var units = rested.FindAll(unit => element == 0 || (int)unit.elementalType == element);
        friendUnitList.SetUnitList(units, UnitTeamManager.GetInstance().sortIndex_standby_friend);
        emptyWindow.SetActive(units.Count == 0);
        DarkenEmptyWindows(units.Count);
        emptyTxt.Value = LanguageManager.Get(WhyEmpty());
    }

    public void Arrive()
    {
        Owner.SetActive(true);
        arrival?.Complete();
        arrival = train.TweenLocalX(train.LocalPosition.X + Screen.Size.X, ArrivalSeconds).From().Eased(Ease.OutCubic);
    }

    public void Leave() => Owner.SetActive(false);

    public void ShowChoice(UnitTeamPVEPanel panel, UserUnitData? tapped = null)
    {
        var team = panel.GetNowPageData();
        var borrowed = team.Find(unit => unit.listType == UnitOrigin.Friend);
        var lacksRoom = borrowed is null && panel.nowTeamIsFull() && !IsEmpty;
        ShowCardOrHint(borrowed ?? tapped, team, lacksRoom);
        goBtn.Text = LanguageManager.Get(borrowed is null ? "trainGoAlone" : "trainGo");
        goBtn.Owner.SetActive(!lacksRoom);
        makeRoomBtn.Owner.SetActive(lacksRoom);
    }

    private static string WhyEmpty()
    {
        var store = DataManage.GetInstance();
        if (store.friendList.Count == 0) return "trainNoFriends";
        return store.friendUnitList.Count == 0 ? "trainAllResting" : "trainNoneOfElement";
    }

    private void ShowCardOrHint(UserUnitData? unit, List<UserUnitData> team, bool lacksRoom)
    {
        card.Owner.SetActive(unit is not null);
        if (unit is not null) card.Show(unit, team);

        hintTxt.Owner.SetActive(unit is null);
        if (IsEmpty) hintTxt.Value = LanguageManager.Get("trainHowToBorrow");
        else hintTxt.Value = LanguageManager.Get(lacksRoom ? "trainNoRoom" : "trainHint");
    }

    private void DarkenEmptyWindows(int passengers)
    {
        foreach (var (index, window) in darkWindows.Index())
        {
            // The train's first window is not in darkWindows.
            var windowsBefore = index + 1;
            window.SetActive(passengers > 0 && passengers <= windowsBefore);
        }
    }

    private void FindFriends() => Entrances.ByTap(() => Entrances.Friends(SearchTab));
}
