namespace Yorunami.Client;

/// <summary>Shows the time that is left in a raid fight, and the HP that are left of the guild's boss.</summary>
public sealed class RaidPanel : Component
{
    private const int ShortOfTime = 30;

    private static readonly Color Calm = Color.FromRgb(0xFFE36B), Urgent = Color.FromRgb(0xFF5A6B);

    [Wired] public Text title = null!, level = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Counter time = null!, points = null!, share = null!;
    [Wired] public Gauge hp = null!;
    [Wired] public Image energy = null!;
    [Wired] public BuffRow buffs = null!;
    [Wired] public SceneObject fever = null!;

    private UnitLogic boss = null!;

    private static bool IsFever => RaidEventManager.GetInstance().SurFeverTime > 0;

    protected override void OnStarted()
    {
        buffs.Unit = BattleManage.Running.enemyTroops.GetHeros()[0];
        boss = buffs.Unit.mUnitLogic;
        title.Value = boss.unitData.name;
        level.Value = $"Lv {boss.unitData.lv}";
        element.Show(boss.elementalType);
        fever.SetActive(IsFever);
    }

    protected override void OnLateFrame()
    {
        if (buffs.Unit == null) return;
        var seconds = BattleUIManage.Running.raidBossBloodBarPanel.SecondsLeft;
        var left = buffs.Unit.ShownHp;
        var perMille = (int)Math.Ceiling(1000.0 * left / boss.maxHP);
        time.Show(seconds / 60, seconds % 60);
        time.Color = seconds < ShortOfTime ? Urgent : Calm;
        hp.Show(left, boss.maxHP);
        points.Show(left, boss.maxHP);
        share.Show(perMille / 10, perMille % 10);
        energy.Fill = boss.GetEnergy();

        // A fever may also begin during the fight.
        if (!fever.ActiveSelf && IsFever) fever.SetActive(true);
    }
}
