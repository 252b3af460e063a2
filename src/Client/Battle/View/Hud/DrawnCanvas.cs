namespace Yorunami.Client;

/// <summary>
/// Draws the battle's HUD. Each thing that happens in the battle is passed on to the part of the HUD that shows it.
/// </summary>
public sealed class DrawnCanvas : Component, IBattleCanvas
{
    [Wired] public HudControls controls = null!;
    [Wired] public UnitPlates plates = null!;
    [Wired] public TurnQueue turnQueue = null!;
    [Wired] public BossBar bossBar = null!;
    [Wired] public FloatingTexts numbers = null!;
    [Wired] public BoxNotice boxNotice = null!;
    [Wired] public WaveTitle waveTitle = null!;
    [Wired] public BossWarning bossWarning = null!;
    [Wired] public UnionCutIn cutIn = null!;
    [Wired] public BlowCutIn blowCutIn = null!;
    [Wired] public VersusTitle versusTitle = null!;
    [Wired] public PVPStageTitle stageTitle = null!;
    [Wired] public AwaitingOthers awaitingOthers = null!;
    [Wired] public PauseMenu pauseMenu = null!;
    [Wired] public BattleStoryLose defeatPanel = null!;

    // Kept in memory until the result of a match opens.
    private IReadOnlyList<Sprite> resultPictures = [];

    private static BattleData Battle => BattleData.GetInstance();

    private static BattleUIManage Hud => BattleUIManage.Running;

    // Whether a live match hasn't started yet. Until then, the HUD has no names and no time to show.
    private static bool AwaitsRival => BattleManage.GetInstance() is PVPBattleManage { Countdown.IsShown: false };

    // Whether the player can open the pause menu. A guide may hide its button.
    private bool OffersMenu => controls.pauseButton.ActiveSelf;

    private bool IsTitleUp =>
        waveTitle.IsPlaying || bossWarning.IsPlaying || versusTitle.IsPlaying || stageTitle.Owner.ActiveSelf;

    private bool IsChatInTheWay =>
        OffersMenu && ChatControl.instance is not null
        && BattleManage.GetInstance() is { battleOperationMode: EBattleOperationMode.MANUAL_MODE };

    public void PrepareFor(BattleModel model)
    {
        if (model == BattleModel.Arena) RadioSwitch.TuneInIfChosen();
        if (model == BattleModel.PVP) PrepareResult();
    }

    public void AddUnit(BattleHero unit)
    {
        plates.Add(unit);
        turnQueue.Add(unit);
        if (unit.mUnitLogic.isBoss) bossBar.Follow(unit);
    }

    public void ShowHpChange(BattleHero unit, HpChange change) => numbers.Show(unit, change);

    public void ShowBuffName(BattleHero unit, MAttachBuff buff) => numbers.Show(unit, buff);

    public void ShowWaveTitle(int waveIndex, int waveCount, bool isBoss)
    {
        if (waveIndex == 0) PrepareLaterMoments();
        if (Battle.isRaid) AnnounceBoss();
        else waveTitle.Show(waveIndex, waveCount, finished: isBoss ? AnnounceBoss : null);

        void AnnounceBoss()
        {
            BattleSounds.Play(Battle.isRaid ? BattleSounds.RaidMusic : BattleSounds.BossMusic);
            if (Battle.questData.GetStageDataOfIndex(waveIndex) is { HasWarning: true }) bossWarning.Show();
        }
    }

    public void TellStory(string? label, Action finished) => NovraManager.PlayThen(label, finished);

    public void ShowArenaTitle(ArenaPlayerData opponent) => versusTitle.ShowArena(opponent);

    public void ShowPvpTitle(IReadOnlyList<PVPUserData> players) =>
        stageTitle.Show(players[0], players[1], players[2], players[3], callBack: null);

    public void HidePvpTitle() => stageTitle.Hide();

    public void ShowCutIn(BattleCombinationHero union) => cutIn.Show(union);

    public void ShowTreasureBox(TreasureBoxData box) => boxNotice.Show(box);

    public void ShowEnding(BattleEnding ending)
    {
        // The chat, and whatever was opened from it, would lie over the result and take its keys.
        ViewController.GetInstance().CloseAbove(Hud);
        switch (ending.Kind)
        {
            case BattleEndingKind.QuestResult:
                BattleResultPanelScript.OpenFor(ending.IsWin);
                break;
            case BattleEndingKind.PvpResult:
                PVPUI2v2BattleResultUI.OpenFor(ending.IsWin);
                break;
            case BattleEndingKind.RaidResult:
                RaidBattleResult.OpenFor(ending, ((RaidBattleManage)BattleManage.Running).raidData);
                break;
            case BattleEndingKind.DefeatPanel:
                defeatPanel.isWin = false;
                defeatPanel.ShowLosePanel(Battle.stageDataOfIndex, Battle.battleNum);
                break;
            case BattleEndingKind.ArenaResult:
                InstantiateController.Open<ArenaResultUI>(PrefabPaths.ARENA_BATTLE_RESULT_UI_PATH);
                break;
        }
    }

    // A view is a little larger than the screen. The HUD must not be, because many of its parts are placed at the edges.
    protected override void OnStarted() => Transform.FillParent();

    protected override void OnFrame()
    {
        controls.FadeTowards(Hud.IsShown && !IsTitleUp && !AwaitsRival && Hud.IsFightOn);

        // In manual mode the units would wait for commands that the player can't give. So the pause menu opens.
        if (IsChatInTheWay) Hud.Menu.Open();
    }

    // In the late frame, because the answer to a question may have closed the menu earlier in this frame.
    protected override void OnLateFrame() => pauseMenu.Owner.SetActive(Hud.Menu.IsOpen && OffersMenu);

    // A large picture takes long to draw for the first time. So this is done under the first title, before the fight begins.
    private void PrepareLaterMoments()
    {
        foreach (var unit in Battle.friends) Rehearsal.Add(unit.iconBig?.Texture);
        bossWarning.Prepare(Battle.questData);
        numbers.Prepare();
        plates.plateTemplate.Prepare();
        Resources.Find<Template>(PrefabPaths.BATTLE_RESULT_PATH)?.Prepare();
        foreach (var image in Owner.GetAllInTree<Image>(includeInactive: true)) Rehearsal.Add(image.Sprite?.Texture);
        foreach (var sprite in LaterIcons()) Rehearsal.Add(ResoucesManage.LoadSprite($"Game/{sprite}")?.Texture);

        // Collects the garbage of loading now, so that it doesn't hold up the fight.
        Rehearsal.SweepUp();
    }

    private void PrepareResult()
    {
        resultPictures = [.. PVPUI2v2BattleResultUI.Prepare(isDuel: !Hud.pvpTypeIs2v2)];
        foreach (var picture in resultPictures) Rehearsal.Add(picture.Texture);
    }

    private static IEnumerable<string> LaterIcons()
    {
        foreach (var unit in Battle.friends) yield return $"{UIIconFactory.UNIT_ICON_ATLAS}/{unit.imageResourceName}";
        foreach (var unit in Battle.friends.Concat(Battle.enemys ?? []))
        {
            yield return $"{UIIconFactory.BATTLE_UNIT_ICON_ATLAS}/{unit.imageResourceName}";
            foreach (var skill in unit.skills) yield return $"{UIIconFactory.SKILL_ICON_ATLAS}/{skill.imageResourceName}";
        }

        // All buff icons are on one sheet, so the first of them is enough.
        foreach (var category in MasterDataManage.All<MAttachBuffCategory>().Take(1))
            yield return $"{UIIconFactory.BUFF_ICON_ATLAS}/{category.imageResourceName}";
    }
}
