using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

/// <summary>
/// The screen between the choice of a quest and its battle. Here the player chooses the team, a friend's unit and the union
/// skills.
/// </summary>
public sealed partial class StandbyUI : TeamScreen
{
    [Wired] public SceneObject chat = null!;
    [Wired] public UnitTeamPVEPanel unitTeamPVEPanel = null!;
    [Wired] public QuestPreview preview = null!;
    [Wired] public TeamDrawer drawer = null!;
    [Wired] public FriendTrain friendTrain = null!;
    [Wired] public GameButton friendBtn = null!;
    [Wired] public Text ApNumTxt = null!, tabBtnTxt = null!;
    [Wired] public GameImage apTypeImg = null!;

    /// <summary>The dark ground under the cost on the start button.</summary>
    [Wired] public Image shortage = null!;

    [Wired] public SceneObject enPos = null!, stamina = null!, titleImg_big = null!;

    private ChosenQuest quest = null!;

    // The friend's unit that the player has put into a team, or null. The team may be on a page that isn't shown now.
    private UserUnitData? guest;

    private List<int> lastMemberIds = [];

    /// <summary>The energy that the fight costs.</summary>
    public int apNum { get; private set; }
    public override UnitTeamPVEPanel nowUnitPanel => unitTeamPVEPanel;
    public UnitListAndHorizontal friendUnitList => friendTrain.friendUnitList;

    protected override bool MayClose => base.MayClose && !IsStarting;

    private static EnManager.EnData RaidEnergy => EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);

    private bool IsRaid => quest is ChosenRaidBoss;
    private bool HasFriendOnPage => unitTeamPVEPanel.GetNowPageData().Exists(unit => unit.listType == UnitOrigin.Friend);

    public static StandbyUI? OpenForChosenQuest() => InstantiateController.Open<StandbyUI>(PrefabPaths.UNIT_STANDBY_UI_PATH);

    public List<UserUnitTeamData> GetPVETeamMemberListData() => unitTeamPVEPanel.GetNowTeamMemberListData();

    /// <summary>All teams that are edited here.</summary>
    public List<UserUnitTeamData> GetNowTeamMemberListData() => [.. GetPVETeamMemberListData()];

    public void RefreshUnionSkillList() => ShowNextTypeSkillList();

    public void ResetCombinedSkillListShow() => unitCombinedSkillList.ResetList();

    public override void Open()
    {
        quest = MyPageManager.GetInstance().Chosen ?? throw new InvalidOperationException("no quest is chosen");

        // This comes first, so that the stage and the enemies are painted while the page change still hides the screen.
        preview.Show(quest);
        base.Open();
    }

    protected override void OnAwake()
    {
        foreach (var card in unitTeamPVEPanel.unitTeamItemList.SelectMany(page => page.PVEUnitItemList))
            card.btn!.Clicked.Add(drawer.Raise);
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        guest = null;
        isStartAccepted = false;
        BeginEditing(Teams.sortIndex_standby_me);
        Listen(RAID_CANNT_FIGHT, RaidCanntFight);
        Listen(FRIEND_LIST_UPDATE, FollowFriends);

        drawer.Shut();
        friendTrain.Leave();
        unitTeamPVEPanel.SetTeamMemberList(Teams.unitPVETeamList);
        friendTrain.ListFriends();
        MarkMembers();
        ListUnionSkills();
        lastMemberIds = MemberIds();
        ShowMissEn();
        CheckRaid();
    }

    protected override void OnUpdate()
    {
        var isShort = (IsRaid ? RaidEnergy.curValue : DataManage.Player.missionEn) < apNum;
        if (isShort == shortage.Enabled) return;
        shortage.Enabled = isShort;
        ApNumTxt.Color = isShort ? Palette.Alert : Palette.White;
        ApNumTxt.Style = ApNumTxt.Style with { RimColor = isShort ? Palette.Rim : Palette.SignalLip };
    }

    protected override void OnClosing() => RequestChangeTeamEvent(isMergeRequest: false);

    protected override void OnClosed() => MyPageManager.GetInstance().LeaveRaid();

    protected override void MarkMembers()
    {
        base.MarkMembers();
        friendUnitList.SetSelUnitList(unitTeamPVEPanel.GetNowPageData());
        friendTrain.ShowChoice(unitTeamPVEPanel);
        friendBtn.Text = LanguageManager.Get(HasFriendOnPage ? "standbyChangeFriend" : "standbyChooseFriend");
    }

    protected override void RefreshCombinedListEvent()
    {
        base.RefreshCombinedListEvent();
        if (!MemberIds().SequenceEqual(lastMemberIds)) UiSound.Select();
        lastMemberIds = MemberIds();
    }

    protected override void RemoveUnitDataShow2(UserUnitData unit)
    {
        if (unit.listType == UnitOrigin.Friend) guest = null;
        base.RemoveUnitDataShow2(unit);
    }

    private void OnFriendTapped(UserUnitData unit)
    {
        if (friendUnitList.IsMarked(unit)) HandleAndPost(unit, UNIT_FRIEND_LIST_CANCELSEL_ITEM, RemoveUnitDataShow2);
        else HandleAndPost(unit, UNIT_FRIEND_LIST_SELECTED_ITEM, onFriendUnitSelEvent);
    }

    private void onFriendUnitSelEvent(UserUnitData unit)
    {
        if (HasFriendOnPage)
        {
            MessageBoxManage.Tell("zhinengyongyigehaoyoumoling");
            MarkMembers();
            return;
        }

        if (nowTeamIsFull())
        {
            MarkMembers();

            // Below the train, the tapped unit's card and a button that makes room appear.
            friendTrain.ShowChoice(unitTeamPVEPanel, unit);
            return;
        }

        // Another friend's unit may be on a page that isn't shown now. The new unit replaces it, since only one can be borrowed.
        if (guest is { } leftBehind) unitTeamPVEPanel.ClearFromAllPages(leftBehind.unitId);
        guest = unit;
        unitTeamPVEPanel.SetUnitData(unit);
        AnnounceChange();
    }

    private void FollowFriends()
    {
        friendTrain.Refresh();
        MarkMembers();

        if (guest is not { } lent) return;

        // The friend who lends the unit may be a friend no longer.
        var isStillLent = DataManage.GetInstance().GetFriendUnitData(lent.unitId) is not null;
        if (isStillLent) return;

        guest = null;
        unitTeamPVEPanel.RefreshUnits();
        AnnounceChange();
        Toast.Show(LanguageManager.Get("standbyGuestGone", lent.playerName), "icon/friend");
    }

    private List<int> MemberIds() => nowUnitPanel.GetNowPageData().ConvertAll(unit => unit.unitId);

    private void RaidCanntFight() => Close();

    private void ShowMissEn()
    {
        ShowCost(quest.Cost);
        if (quest is ChosenRaidBoss { Boss: var boss })
        {
            apTypeImg.ResetSprite(UIIconFactory.RAID_EVENT, "raidEnegyIcon");

            // The first fight for a guild mate's boss is free. The server tells whether this fight is the first.
            RaidEventManager.GetInstance().CheckRaidEn(boss, Owner, back: () => ShowCost(boss.raidEn));
        }
        else
        {
            apTypeImg.ResetSprite(UIIconFactory.COMMON_UI_ATLAS, "apIcon");
        }
    }

    private void ShowCost(int cost)
    {
        apNum = cost;
        ApNumTxt.Value = LanguageManager.Get("standbyCost", cost);
    }

    // Fits the screen to a quest or to a raid.
    private void CheckRaid()
    {
        stamina.SetActive(!IsRaid);
        titleImg_big.SetActive(!IsRaid);
        tabBtnTxt.Value = LanguageManager.Get(quest.Type == QuestType.HardNPC ? "standbyHard" : "pve");
        foreach (var panel in enPos.Children) panel.Destroy();
        if (!IsRaid) return;

        // The panel sells raid energy only while the boss can still be fought.
        var energy = ResoucesManage.LoadPrefab(PrefabPaths.RAID_ENPANEL, enPos)?.Get<RaidEnPanel>();
        energy?.isFightOn = quest.CheckIsOn;
    }

    // isMergeRequest: Whether a battle is starting. Then this request shows no wait panel.
    private void RequestChangeTeamEvent(bool isMergeRequest)
    {
        KeepEdits();
        if (Teams.Draft.IsEmpty) return;
        UnitTeamApi.Save(isMergeRequest);
        Teams.unitTeamCombinedSkillList = unitTeamPVEPanel.GetSaveSkillList();
    }

    private void OpenFriends()
    {
        UiSound.Tap();
        friendTrain.Arrive();
    }

    private void CloseFriends()
    {
        UiSound.Tap();
        friendTrain.Leave();
    }

    private void FilterFriends(int element)
    {
        friendTrain.ListFriends(element);
        MarkMembers();
    }

    private void OpenUnits()
    {
        UiSound.Tap();
        friendTrain.Leave();
        drawer.Raise();
    }

    private void CloseUnits()
    {
        UiSound.Tap();
        drawer.Lower();
    }
}
