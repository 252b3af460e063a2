namespace Yorunami.Client;

/// <summary>
/// The battle scene: opens the HUD and adds the manager of the battle's mode. With an <see cref="IBattleStage"/> on its
/// object the battle is drawn; without one it runs silent.
/// </summary>
public sealed class BattleMain : SingleMono<BattleMain>
{
    private BattleUIManage? hud;

    public BattleManage? battleManage { get; private set; }

    public IBattleStage Stage { get; private set; } = null!;

    protected override void OnAwake() => Owner.Add<MouseManager>();

    protected override void OnStart()
    {
        Stage = Owner.Get<IBattleStage>() ?? Owner.Add<SilentStage>();
        ShowGuard.Start(() => hud = Stage.OpenHud());
        hud ??= BattleUIManage.OpenUnseen(Owner);
        InitBattleManage();
    }

    // The HUD stands among the views, which outlive the scene, but it serves one battle only.
    protected override void OnDestroyed()
    {
        if (hud != null) hud.Owner.Destroy();
    }

    private void InitBattleManage()
    {
        var data = BattleData.GetInstance();
        var ground = new SceneObject("Battleground", Owner);
        battleManage = data switch
        {
            { isPVP: true } => ground.Add<PVPBattleManage>(),
            { isArena: true } => ground.Add<ArenaBattleManage>(),
            _ when DataManage.Player.isTutorial => ground.Add<TutorialBattleManage>(),
            { isRaid: true } => ground.Add<RaidBattleManage>(),
            _ => ground.Add<StoryBattleManage>(),
        };
        battleManage.battleData = data;
    }
}
