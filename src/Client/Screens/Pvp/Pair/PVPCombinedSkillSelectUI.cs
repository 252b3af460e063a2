using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The screen before a match of two against two. Each partner has half a minute to choose a union skill. The units of their own
/// team and the leader of the other partner's team can take part in it.
/// </summary>
public sealed partial class PVPCombinedSkillSelectUI : ScreenView
{
    private const int ChoosingSeconds = 30;

    /// <summary>Says whether the player is ready.</summary>
    [Wired] public Text rTxt = null!;

    [Wired] public Counter timeTxt = null!;
    [Wired] public Button selBtn = null!;
    [Wired] public SceneObject readyEndBtn = null!, skillContMask = null!;
    [Wired] public UnitItem mainUnitItem = null!;
    [Wired] public PVPPlayerInfoItem playerInfoItem = null!;
    [Wired] public FigureStand ownStand = null!, partnerStand = null!;
    [Wired] public UITimer uiTimer = null!;

    [Wired] public List<SceneObject> countdownParts = [];

    /// <summary>Whether the partners have met by an invitation, and not by chance.</summary>
    public bool isInvite;

    private PVPUserData friendPVPData = new();

    // Whether the pair has been dissolved, or has found its opponents.
    private bool isOver;

    // The end of the time to choose, in seconds of real time. On a slow machine, game time would fall behind, but the server
    // doesn't wait longer.
    private double choosesUntil;

    public int TimerNum { get; private set; } = ChoosingSeconds;
    public bool isReady { get; private set; }

    /// <summary>The union skills for the match: those of the player's own team, and the one that is chosen here.</summary>
    public List<UnionSkillData?> comSkillList { get; private set; } = [];

    public void SetMainUnitData(PVPUserData partner)
    {
        friendPVPData = partner;
        mainUnitItem.SetUnitData(partner.leader);
        partnerStand.Show(partner.leader?.structureData);
        playerInfoItem.SetData(partner);
    }

    public void SetCombinedSkillList(List<UnionSkillData?> skills) => comSkillList = skills.FindAll(skill => skill is not null);

    public override void Open()
    {
        base.Open();
        isOver = false;
        TimerNum = ChoosingSeconds;
        choosesUntil = Clock.RealTime + ChoosingSeconds;
        uiTimer.StepEvent = OnStepEvent;
        uiTimer.RePlay();
        ShowReady(false);

        // The partner may leave during the page change. OnOpening is called only after the page change, and would miss that.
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

        if (oldData is { } chosenSkill && !comSkillList.Exists(chosenSkill.IsSame)) comSkillList.Add(chosenSkill);

        var player = DataManage.Player;
        var partnerRank = friendPVPData.level;
        var higherRank = Math.Max(player.rank, partnerRank);

        // When both partners have sent this, the server looks for opponents. These may be of any camp.
        this.Ask<PVPFindRivalTeam>(request => request.Request(
            player.playerId, friendPVPData.playerId, higherRank, isInvite, EColourBattleType.UNKNOWN));
        UiSound.Select();
    }

    protected override void OnClosing()
    {
        if (!isOver) PvpMatching.Withdraw();
        End();
    }

    private void OnStepEvent()
    {
        TimerNum = Math.Max((int)Math.Round(choosesUntil - Clock.RealTime), 0);
        timeTxt.Show(TimerNum);
        if (TimerNum == 0) OnSelectedSkillEvent();
    }

    private void ShowReady(bool ready)
    {
        isReady = ready;
        timeTxt.Show(TimerNum);
        countdownParts.ForEach(part => part.SetActive(!ready));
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
        friendPVPData.redisKey = push.RedisKey ?? "";
        friendPVPData.onlyIdKey = push.onlyIdKey ?? "";
        var ownUnits = unitDataList.FindAll(unit => unit != friendPVPData.leader);
        BattleData.GetInstance().PVPDecode(JsonNode.Parse(opponents)!, ownUnits, friendPVPData, comSkillList);

        // The result is made when the match is won or lost, or when the player gives it up.
        FightUnderWay.GetInstance().Begin(friendPVPData.onlyIdKey, MakeResult);
        PvpMatching.LoadBattle();
        PVPUIManager.GetInstance().ChangePlayerStatus(PlayerStatus.ONLINE_2V2_BATTLING);
    }

    private static FightResult MakeResult(bool isWin)
    {
        var match = (PVPBattleManage)BattleManage.Running;
        return PVP2v2BattleResultApi.ResultOf(match.Report(isWin), isWin);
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
