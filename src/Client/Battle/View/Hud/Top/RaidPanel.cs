namespace Yorunami.Client;

/// <summary>Shows the time that is left in a raid fight, and the HP that are left of the guild's boss.</summary>
public sealed class RaidPanel : Component
{
    private const int UrgentSeconds = 30;

    private static readonly Color Unhurried = Color.FromRgb(0xFFE36B), Urgent = Color.FromRgb(0xFF5A6B);

    [Wired] public Text title = null!, level = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Counter time = null!, points = null!, share = null!;
    [Wired] public Gauge hp = null!;
    [Wired] public Image energy = null!;
    [Wired] public BuffRow buffs = null!;
    [Wired] public SceneObject fever = null!;

    private BattleHero boss = null!;

    private static bool IsFever => RaidEventManager.GetInstance().SurFeverTime > 0;

    protected override void OnStarted()
    {
        boss = BattleManage.Running.enemyTroops.GetHeros()[0];
        buffs.Unit = boss;
        title.Value = boss.mUnitLogic.unitData.name;
        level.Value = $"Lv {boss.mUnitLogic.unitData.lv}";
        element.Show(boss.mUnitLogic.elementalType);
        fever.SetActive(IsFever);
    }

    protected override void OnLateFrame()
    {
        if (boss == null) return;
        var seconds = BattleUIManage.Running.raidBossBloodBarPanel.SecondsLeft;
        var left = boss.ShownHp;
        var most = boss.mUnitLogic.maxHP;
        var perMille = (int)Math.Ceiling(1000.0 * left / most);
        time.Show(seconds / 60, seconds % 60);
        time.Color = seconds < UrgentSeconds ? Urgent : Unhurried;
        hp.Show(left, most);
        points.Show(left, most);
        share.Show(perMille / 10, perMille % 10);
        energy.Fill = boss.mUnitLogic.GetEnergy();

        // A fever may also begin during the fight. If the fight began in a fever, its points are doubled even when the fever has
        // ended. So the sign stays.
        if (!fever.ActiveSelf && IsFever) fever.SetActive(true);
    }
}
