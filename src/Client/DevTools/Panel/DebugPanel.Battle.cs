namespace Yorunami.Client;

// The battle's switches, and picking a unit for the unit debugger.
public sealed partial class DebugPanel
{
    private readonly EventListeners picks = new();

    /// <summary>None outside a battle, and before its first wave.</summary>
    internal static BattleQueueManage? Queue => BattleManage.GetInstance()?.Queue;

    private static BattleManage? Battle => Queue != null ? BattleManage.GetInstance() : null;

    public void WinFinishBattle() => Battle?.WinFinishBattle();

    public void LoseFinishBattle() => Battle?.LoseFinishBattle();

    /// <summary>While the battle stands still, a touch on a unit opens the unit debugger.</summary>
    public void OnPause(GameButton button)
    {
        if (Battle is not { Queue: { } queue } battle) return;

        battle.GamePause(!battle.gamePause);
        picks.RemoveAll();
        if (!battle.gamePause) return;
        foreach (var unit in queue.heroTroops.Concat(queue.monsterTroops))
            picks.Add(BattleManage.TouchEventOf(unit), SelectUnitEvent);
    }

    public void FriendPause() => Queue?.heroPause ^= true;

    public void EnemyPause() => Queue?.monsterPause ^= true;

    public void IgnoreBuffRate(Text label) =>
        label.Value = (Global.isIgnoreBuffRate ^= true) ? "Ignore Buff Rate" : "Buff Rate work";

    public void CameraEffectOpen(Text label) =>
        label.Value = (Global.isCameraEffectOpenDebug ^= true) ? "Camera effect Open" : "Camera effect Close";

    public void UnionSkillDebug(Text label)
    {
        if (SkillManager.IsNUll) return;

        var skills = SkillManager.GetInstance();
        skills.IsDebug(!skills.isDebug);
        label.Value = "Union Skill " + skills.isDebug;
    }

    public void BattleMode(int mode) => Battle?.SetAutomatic((EBattleOperationMode)mode);

    /// <summary>Counts from the next change of speed.</summary>
    public void OnChangeBattleSpeedEvent()
    {
        if (battleSpeedTxt?.Text.TypedFloat() is > 0 and var scale) Global.battleSpeedScale = scale;
    }

    private static UnitLogic? TouchedAmong(List<UnitLogic> troops, string side, string touch) => troops.Find(unit =>
    {
        EngineLog.Error($"{touch}{side} {unit.unitUIName}");
        return BattleManage.TouchEventOf(unit) == touch;
    });

    // The HUD's own menu can end the pause too.
    private void SelectUnitEvent(EngineEvent touch)
    {
        if (Battle is not { gamePause: true, Queue: { } queue }) return;

        var unit = TouchedAmong(queue.heroTroops, "hero", touch.eventType)
            ?? TouchedAmong(queue.monsterTroops, "monster", touch.eventType);
        if (unit is null) return;
        unitDebugPanel.unitLogic = unit;
        unitDebugPanel.Owner.SetActive(true);
    }
}
