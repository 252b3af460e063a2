namespace Yorunami.Client;

/// <summary>
/// Starts the battle scene: opens the HUD and adds the manager of the battle's mode. An <see cref="IBattleStage"/> on the same
/// object draws the battle. Without one the battle runs without a picture.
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
        ShowGuard.Try(() => hud = Stage.OpenHud());

        // A battle without a picture, or one whose HUD couldn't be opened, gets a HUD that isn't drawn.
        hud ??= BattleUIManage.OpenUnseen(Owner);
        InitBattleManage();
    }

    // The HUD is one of the views, which outlive the scene. But it serves only one battle.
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
