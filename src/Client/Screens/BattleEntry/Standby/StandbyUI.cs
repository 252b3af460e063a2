using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

/// <summary>
/// Between the choice of a quest and its battle: the team, a friend's unit and the union skills are chosen here. The quest
/// is the one in <see cref="MyPageManager"/>.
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

    /// <summary>A dark ground on the start button, on which a cost that is too high can be red.</summary>
    [Wired] public Image shortage = null!;

    [Wired] public SceneObject enPos = null!, stamina = null!, titleImg_big = null!;

    private ChosenQuest quest = null!;

    /// <summary>The unit that a friend lends. It may stand on another page of the team.</summary>
    private UserUnitData? guest;

    /// <summary>The members at the last change that was heard; to open the screen is none.</summary>
    private List<int> heardOf = [];

    public int apNum { get; private set; }
    public override UnitTeamPVEPanel nowUnitPanel => unitTeamPVEPanel;
    public UnitListAndHorizontal friendUnitList => friendTrain.friendUnitList;

    protected override bool MayClose => base.MayClose && !IsStarting;

    private static EnManager.EnData RaidEnergy => EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);

    private bool IsRaid => quest is ChosenRaidBoss;
    private bool HasFriendOnPage => unitTeamPVEPanel.GetNowPageData().Exists(unit => unit.listType == UnitOrigin.Friend);

    public static StandbyUI? OpenForChosenQuest() => InstantiateController.Open<StandbyUI>(PrefabPaths.UNIT_STANDBY_UI_PATH);

    public List<UserUnitTeamData> GetPVETeamMemberListData() => unitTeamPVEPanel.GetNowTeamMemberListData();

    public List<UserUnitTeamData> GetNowTeamMemberListData() => [.. GetPVETeamMemberListData()];

    public void RefreshUnionSkillList() => ShowNextTypeSkillList();

    public void ResetCombinedSkillListShow() => unitCombinedSkillList.ResetList();

    public override void Open()
    {
        quest = MyPageManager.GetInstance().Chosen ?? throw new InvalidOperationException("no quest is chosen");

        // Now, so that the stage and the enemies are painted behind the page change.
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
        (guest, isAccepted) = (null, false);
        BeginEditing(Store.sortIndex_standby_me);
        Listen(RAID_CANNT_FIGHT, RaidCanntFight);
        Listen(FRIEND_LIST_UPDATE, FollowFriends);

        drawer.Shut();
        friendTrain.Leave();
        unitTeamPVEPanel.SetTeamMemberList(Store.unitPVETeamList);
        friendTrain.ListFriends();
        MarkMembers();
        ListUnionSkills();
        heardOf = MemberIds();
        ShowMissEn();
        CheckRaid();
    }

    protected override void OnUpdate()
    {
        var isShort = (IsRaid ? RaidEnergy.curValue : DataManage.Player.missionEn) < apNum;
        if (isShort == shortage.Enabled) return;
        (shortage.Enabled, ApNumTxt.Color) = (isShort, isShort ? Palette.Alert : Palette.White);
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
        if (!MemberIds().SequenceEqual(heardOf)) UiSound.Select();
        heardOf = MemberIds();
    }

    protected override void RemoveUnitDataShow2(UserUnitData unit)
    {
        if (unit.listType == UnitOrigin.Friend) guest = null;
        base.RemoveUnitDataShow2(unit);
    }

    private void OnFriendTapped(UserUnitData unit)
    {
        if (friendUnitList.IsMarked(unit)) Decide(unit, UNIT_FRIEND_LIST_CANCELSEL_ITEM, RemoveUnitDataShow2);
        else Decide(unit, UNIT_FRIEND_LIST_SELECTED_ITEM, onFriendUnitSelEvent);
    }

    private void onFriendUnitSelEvent(UserUnitData unit)
    {
        if (HasFriendOnPage || nowTeamIsFull())
        {
            if (HasFriendOnPage) MessageBoxManage.Tell("zhinengyongyigehaoyoumoling");
            MarkMembers();
            friendTrain.ShowChoice(unitTeamPVEPanel, unit);
            return;
        }

        // One who was left on another page makes way: nothing here could be tapped to send them home.
        if (guest is { } leftBehind) unitTeamPVEPanel.ClearFromAllPages(leftBehind.unitId);
        guest = unit;
        unitTeamPVEPanel.SetUnitData(unit);
        AnnounceChange();
    }

    private void FollowFriends()
    {
        friendTrain.Refresh();
        MarkMembers();
        if (guest is not { } absent || DataManage.GetInstance().GetFriendUnitData(absent.unitId) is not null) return;
        guest = null;
        unitTeamPVEPanel.RefreshUnits();
        AnnounceChange();
        Toast.Show(LanguageManager.Get("standbyGuestGone", absent.playerName), "icon/friend");
    }

    private List<int> MemberIds() => nowUnitPanel.GetNowPageData().ConvertAll(unit => unit.unitId);

    private void RaidCanntFight() => Close();

    private void ShowMissEn()
    {
        ShowCost(quest.Cost);
        if (quest is ChosenRaidBoss { Boss: var boss })
        {
            apTypeImg.ResetSprite(UIIconFactory.RAID_EVENT, "raidEnegyIcon");
            RaidEventManager.GetInstance().CheckRaidEn(boss, Owner, () => ShowCost(boss.raidEn));
        }
        else
        {
            apTypeImg.ResetSprite(UIIconFactory.COMMON_UI_ATLAS, "apIcon");
        }
    }

    private void ShowCost(int cost) => (apNum, ApNumTxt.Value) = (cost, LanguageManager.Get("standbyCost", cost));

    private void CheckRaid()
    {
        stamina.SetActive(!IsRaid);
        titleImg_big.SetActive(!IsRaid);
        tabBtnTxt.Value = LanguageManager.Get(quest.Type == QuestType.HardNPC ? "standbyHard" : "pve");
        foreach (var panel in enPos.Children) panel.Destroy();
        if (IsRaid) ResoucesManage.LoadPrefab(PrefabPaths.RAID_ENPANEL, enPos)?.Get<RaidEnPanel>()?.isFightOn = quest.CheckIsOn;
    }

    private void RequestChangeTeamEvent(bool isMergeRequest)
    {
        KeepEdits();
        if (Store.Draft.IsEmpty) return;
        UnitTeamApi.Save(isMergeRequest);
        Store.unitTeamCombinedSkillList = unitTeamPVEPanel.GetSaveSkillList();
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
