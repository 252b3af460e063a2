using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A pair's half minute before the match: each picks a union skill that their team and the partner's leader can fire.
/// </summary>
public sealed partial class PVPCombinedSkillSelectUI : ScreenView
{
    private const int ChoosingSeconds = 30;

    [Wired] public Text rTxt = null!;
    [Wired] public Counter timeTxt = null!;
    [Wired] public Button selBtn = null!;
    [Wired] public SceneObject readyEndBtn = null!, skillContMask = null!;
    [Wired] public UnitItem mainUnitItem = null!;
    [Wired] public PVPPlayerInfoItem playerInfoItem = null!;
    [Wired] public FigureStand ownStand = null!, partnerStand = null!;
    [Wired] public UITimer uiTimer = null!;

    /// <summary>The seconds left to choose, and what happens then.</summary>
    [Wired] public List<SceneObject> clock = [];

    /// <summary>The pair has come of an invitation.</summary>
    public bool isInvite;

    private PVPUserData friendPVPData = new();

    // The pair has parted, or has its match.
    private bool isOver;

    // In real time: the server waits no longer for a slow machine, whose game falls behind.
    private double choosesUntil;

    public int TimerNum { get; private set; } = ChoosingSeconds;
    public bool isReady { get; private set; }

    /// <summary>The own team's union skills.</summary>
    public List<UnionSkillData?> comSkillList { get; private set; } = [];

    public void SetMainUnitData(PVPUserData partner)
    {
        friendPVPData = partner;
        mainUnitItem.SetUnitData(partner.leader);
        partnerStand.Show(partner.leader?.structureData);
        playerInfoItem.SetData(partner);
    }

    public void SetCombinedSkillList(List<UnionSkillData?> skills) => comSkillList = skills.FindAll(skill => skill is not null);

    // The partner may leave during the page change, so listening can't wait for its end.
    public override void Open()
    {
        base.Open();
        (TimerNum, isOver, uiTimer.StepEvent) = (ChoosingSeconds, false, OnStepEvent);
        choosesUntil = Clock.RealTime + ChoosingSeconds;
        uiTimer.RePlay();
        ShowReady(false);
        Listen(EngineEventType.PVP_BATTLE_FIND_RIVAL_TEAM, OnFindRivalTeamCompleteEvent);
        Listen(EngineEventType.PVP_BATTLE_DISSOLUTION_TEAM, OnDissolutionTeamEvent);
    }

    public override void Show()
    {
        base.Show();
        UiSound.Play(PVPUI2v2StandbyUI.Music);
    }

    public void OnSelectedSkillEvent()
    {
        if (isReady || isOver) return;
        uiTimer.Pause();
        TimerNum = 0;
        ShowReady(true);
        if (oldData is not null && !comSkillList.Exists(oldData.IsSame)) comSkillList.Add(oldData);

        var player = DataManage.Player;
        this.Ask<PVPFindRivalTeam>(request => request.Request(
            player.playerId, friendPVPData.playerId, Math.Max(player.rank, friendPVPData.level), isInvite,
            EColourBattleType.UNKNOWN));
        UiSound.Select();
    }

    protected override void OnClosing()
    {
        if (!isOver) PvpMatching.Withdraw();
        End();
    }

    private void OnStepEvent()
    {
        timeTxt.Show(TimerNum = Math.Max((int)Math.Round(choosesUntil - Clock.RealTime), 0));
        if (TimerNum == 0) OnSelectedSkillEvent();
    }

    private void ShowReady(bool ready)
    {
        isReady = ready;
        timeTxt.Show(TimerNum);
        clock.ForEach(part => part.SetActive(!ready));
        skillContMask.SetActive(ready);
        MarkChoice(ready);
        readyEndBtn.SetActive(ready);
        selBtn.Owner.SetActive(!ready);
        rTxt.Value = ready ? LanguageManager.Get("zhunbeiwanchen") : LanguageManager.Get("zunbeizhong") + "...";
    }

    private void End()
    {
        isOver = true;
        uiTimer.Pause();
    }

    private void OnFindRivalTeamCompleteEvent(EngineEvent e)
    {
        if (isOver || e.eventParams is not MessageEntity { ReceiveMessage: { } opponents } push) return;
        End();
        (friendPVPData.redisKey, friendPVPData.onlyIdKey) = (push.RedisKey ?? "", push.onlyIdKey ?? "");
        var team = unitDataList.FindAll(unit => unit != friendPVPData.leader);
        BattleData.GetInstance().PVPDecode(JsonNode.Parse(opponents)!, team, friendPVPData, comSkillList);
        FightUnderWay.GetInstance().Begin(
            friendPVPData.onlyIdKey,
            isWin => PVP2v2BattleResultApi.ResultOf(((PVPBattleManage)BattleManage.Running).Report(isWin), isWin));
        PvpMatching.LoadBattle();
        PVPUIManager.GetInstance().ChangePlayerStatus(PlayerStatus.ONLINE_2V2_BATTLING);
    }

    private void OnDissolutionTeamEvent()
    {
        if (isOver) return;
        End();
        var box = Offers.Notice(LanguageManager.Get("taopao"), Close);
        box.title = LanguageManager.Get("tishi");
        box.Show();
    }
}
