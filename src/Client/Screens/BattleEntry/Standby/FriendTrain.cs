namespace Yorunami.Client;

/// <summary>The last train, with a friend's unit at each window, and the platform that tells of the one tapped last.</summary>
public sealed class FriendTrain : Component
{
    private const float ArrivalSeconds = 0.5f;
    private const int SearchTab = 2;

    [Wired] public UnitListAndHorizontal friendUnitList = null!;
    [Wired] public Transform train = null!;
    [Wired] public TabBar elements = null!;
    [Wired] public SceneObject emptyWindow = null!;
    [Wired] public List<SceneObject> darkWindows = [];
    [Wired] public Text emptyTxt = null!, hintTxt = null!;
    [Wired] public FriendCard card = null!;
    [Wired] public GameButton goBtn = null!, makeRoomBtn = null!;

    private Tween? arrival;

    /// <summary>Lists the friends whose help may be asked, as far as they have the chosen element.</summary>
    public void ListFriends(int element = 0)
    {
        elements.Select(element);
        Refresh();
        friendUnitList.GotoItemPos(null);
    }

    /// <summary>Something has become of a friend.</summary>
    public void Refresh()
    {
        var (store, element) = (DataManage.GetInstance(), elements.Current);
        var ready = store.friendUnitList;
        var units = ready.FindAll(unit => element == 0 || (int)unit.elementalType == element);
        friendUnitList.SetUnitList(units, UnitTeamManager.GetInstance().sortIndex_standby_friend);
        emptyWindow.SetActive(units.Count == 0);
        DarkenWindowsBehind(units.Count);
        emptyTxt.Value = LanguageManager.Get(
            store.friendList.Count == 0 ? "trainNoFriends" : ready.Count == 0 ? "trainAllResting" : "trainNoneOfElement");
    }

    public void Arrive()
    {
        Owner.SetActive(true);
        arrival?.Complete();
        arrival = train.TweenLocalX(train.LocalPosition.X + Screen.Size.X, ArrivalSeconds).From().Eased(Ease.OutCubic);
    }

    public void Leave() => Owner.SetActive(false);

    /// <param name="tapped">Is told of, if no friend's unit is in the team.</param>
    public void ShowChoice(UnitTeamPVEPanel panel, UserUnitData? tapped = null)
    {
        var team = panel.GetNowPageData();
        var aboard = team.Find(unit => unit.listType == UnitOrigin.Friend);
        var lacksRoom = aboard is null && panel.nowTeamIsFull() && !emptyWindow.ActiveSelf;
        var subject = aboard ?? tapped;
        card.Owner.SetActive(subject is not null);
        if (subject is not null) card.Show(subject, team);
        hintTxt.Value =
            LanguageManager.Get(emptyWindow.ActiveSelf ? "trainHowToBorrow" : lacksRoom ? "trainNoRoom" : "trainHint");
        hintTxt.Owner.SetActive(subject is null);
        goBtn.Text = LanguageManager.Get(aboard is null ? "trainGoAlone" : "trainGo");
        goBtn.Owner.SetActive(!lacksRoom);
        makeRoomBtn.Owner.SetActive(lacksRoom);
    }

    // They begin at the second place. A train without passengers brings its own.
    private void DarkenWindowsBehind(int passengers)
    {
        foreach (var (index, window) in darkWindows.Index()) window.SetActive(passengers > 0 && index + 1 >= passengers);
    }

    private void FindFriends() => Entrances.ByTap(() => Entrances.Friends(SearchTab));
}
