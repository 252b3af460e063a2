namespace Yorunami.Client;

/// <summary>
/// Runs a live match. Each client computes the whole battle, but decides only what the units of its own player do. For all other
/// units it gets commands, whose seeds give the same result on every client. This file holds the opening, and what happens when
/// somebody leaves.
/// </summary>
public sealed partial class PVPBattleManage : BattleManage
{
    private double? saidReadyAt;
    private IPvpChannel channel = null!;

    /// <summary>Whether the match has begun, which it does when all clients are ready.</summary>
    public bool isGo { get; private set; }

    /// <summary>
    /// Since when this client has been waiting for the others to be ready, in seconds of real time. Null if it doesn't wait.
    /// </summary>
    public double? AwaitedOthersSince
    {
        get
        {
            var isWaveRunning = Queue is { isGameOver: false };
            return isWaveRunning && !isGo ? saidReadyAt : null;
        }
    }

    protected override BattleModel Model => BattleModel.PVP;

    protected override string Music => BattleSounds.BossMusic;

    private BattlePVPQuestData Match => (BattlePVPQuestData)battleData.questData;

    private PVPUserData Self => Match.selfPvpData;

    public override bool IsDecidedElsewhere(UnitLogic unit) => !IsOwn(unit) && !unit.isHosting;

    public override void SetUnitsTotalHp()
    {
        var (friend, enemy) = GetTroopsHp();
        Hud.SetPVPFriendHP(friend.Now, friend.Total);
        Hud.SetPVPEnemyHP(enemy.Now, enemy.Total);
    }

    public override void GameOver(bool isAllHeroOver)
    {
        base.GameOver(isAllHeroOver);
        channel.SendFinish(Self);
    }

    protected override void OnStart()
    {
        channel = Owner.GetInParents<IPvpChannel>() ?? Owner.Add<ServerPvpChannel>();
        Listeners.Add(EngineEventType.PVP_BATTLE_ESCAPE, OnEscapeEvent);
        Listeners.Add(EngineEventType.PVP_BATTLE_COMMAND, AcceptBattleCommand);
        Listeners.Add(EngineEventType.SYSTEM_NETWORK_ERROR, OnConnectionLost);

        // No unit can be touched before the match begins. If it never does, the MouseManager stays off until the battle is left.
        MouseManager.GetInstance()?.Enabled = false;
        Hud.SetPVPHPBarType(is2v2: Match.friendPVPData is not null);
        base.OnStart();
    }

    protected override void StartBattle()
    {
        battleOperationMode = EBattleOperationMode.MANUAL_MODE;
        Hud.SetBattleModel(Model);
        PlayCutin();
    }

    protected override void PlayCutin()
    {
        // Despite its name, this only hides the button for the operation mode.
        Hud.isAutoFight = true;
        Settings.isCameraEffectOpen = false;
        WalkOn();
        if (Match is { friendPVPData: { } partner, enemyPVPDataList: [var first, var second] })
        {
            ShowOpenPanel2v2(partner, first, second);
        }
        else
        {
            OnCompleteShowOpenPanel();
        }
    }

    protected override void PlayCutinCallBack()
    {
        base.PlayCutinCallBack();

        // The opponents' units never act by themselves, only by commands.
        Queue?.monsterPause = true;

        // The battle stands still until all clients are ready.
        gamePause = true;
    }

    /// <summary>
    /// The units of a side, sorted by their players. On the stage each client shows its own player's team first, but the rules
    /// have to go through the units of a side in the same order on all clients.
    /// </summary>
    protected override List<UnitLogic> FightersOf(BattleTroops side) =>
        [.. base.FightersOf(side).OrderBy(unit => unit.unitData.playerId)];

    protected override void DispatchEventResult(bool win) =>
        EngineEventManager.Post(EngineEventType.BATTLE_GAME_OVER, new object[] { win, GetBattleResult(win) });

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        channel?.Close();
    }

    private static void ShowSide(bool isFriend, List<PVPUserData> players)
    {
        Hud.SetPVPPlayerName(isFriend, string.Join('/', players.Select(player => player.name)));
        Hud.SetPVPPlayerHeadIcon(isFriend, players[0].snsIconUrl);
        Hud.SetPVPFriendHeadIcon(isFriend, players.ElementAtOrDefault(1)?.snsIconUrl ?? "");
        Hud.SetPVPPlayerTitle(isFriend, isFriend ? "Friend" : "Enemy");
    }

    private void Init1vs1()
    {
        ShowSide(isFriend: true, [Self]);
        ShowSide(isFriend: false, Match.enemyPVPDataList);
    }

    private void Init2vs2(PVPUserData partner)
    {
        ShowSide(isFriend: true, [Self, partner]);
        ShowSide(isFriend: false, Match.enemyPVPDataList);
    }

    private void ShowOpenPanel2v2(PVPUserData partner, PVPUserData first, PVPUserData second) =>
        Hud.ShowPvPSceneTitle(Self, partner, first, second, OnCompleteShowOpenPanel);

    private void OnCompleteShowOpenPanel()
    {
        PlayCutinCallBack();
        Listeners.Add(EngineEventType.PVP_BATTLE_IS_READY, BattleReadyCallBack);
        channel.SendReady(Self);
        saidReadyAt = Clock.RealTime;
        FollowEscapes(); // Somebody may have left during the title.
    }

    private void BattleReadyCallBack(EngineEvent e)
    {
        isGo = true;
        gamePause = false;
        Listeners.Remove(EngineEventType.PVP_BATTLE_IS_READY, BattleReadyCallBack);
        Listeners.Add(EngineEventType.PVP_BATTLE_TURN, NextActionQueue);
        MouseManager.GetInstance()?.Enabled = true;
        Hud.HidePVPSceneTitle();
        if (Match.friendPVPData is { } partner) Init2vs2(partner);
        else Init1vs1();
        StartClocks();
        SetUnitsTotalHp();
    }

    private void OnEscapeEvent(EngineEvent e)
    {
        // A frame reads only one message of the server, so the start signal may be waiting behind this message.
        mayStartSignalWait = true;
        if (!int.TryParse((e.eventParams as MessageEntity)?.ReceiveMessage, out var playerId)) return;
        if (Match.friendPVPData is { } partner && partner.playerId == playerId)
        {
            partner.isEscape = true;

            // The partner can't report any more that they are ready, so this client does it for them.
            if (!isGo) SendFriendReady(partner);
        }

        Match.enemyPVPDataList.Find(opponent => opponent.playerId == playerId)?.isEscape = true;
        FollowEscapes();
    }

    // Stops the battle. Otherwise it would go on without the other players, and its result would be reported at the next login.
    private void OnConnectionLost(EngineEvent e) => gamePause = true;

    private void SendFriendReady(PVPUserData partner) => channel.SendReady(partner);

    // If the partner has left, their units fight on by themselves. If all opponents have left, the match is won.
    private void FollowEscapes()
    {
        if (Queue is null || Queue.isGameOver || Queue.IsASideDefeated) return;

        if (Match.friendPVPData is { isEscape: true } partner)
        {
            var partnersUnits = Queue.heroTroops.FindAll(unit => unit.unitData.playerId == partner.playerId);
            partnersUnits.ForEach(unit => unit.isHosting = true);
        }

        if (Match.enemyPVPDataList.TrueForAll(opponent => opponent.isEscape))
        {
            Hud.HidePVPSceneTitle();
            WinFinishBattle();
        }
    }
}
