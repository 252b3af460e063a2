namespace Yorunami.Client;

public sealed partial class DebugPanel
{
    private readonly EventListeners unitTouches = new();

    /// <summary>The turn queue of the running battle, or null outside a battle and before its first wave.</summary>
    internal static BattleQueueManage? Queue => BattleManage.GetInstance()?.Queue;

    private static BattleManage? StartedBattle => Queue != null ? BattleManage.GetInstance() : null;

    public void WinFinishBattle() => StartedBattle?.WinFinishBattle();

    public void LoseFinishBattle() => StartedBattle?.LoseFinishBattle();

    /// <summary>Pauses the battle, or lets it go on. While it is paused, a touch on a unit opens the unit debugger.</summary>
    public void OnPause(GameButton button)
    {
        if (StartedBattle is not { Queue: { } queue } battle) return;

        battle.GamePause(!battle.gamePause);
        unitTouches.RemoveAll();
        if (!battle.gamePause) return;
        foreach (var unit in queue.heroTroops.Concat(queue.monsterTroops))
            unitTouches.Add(BattleManage.TouchEventOf(unit), SelectUnitEvent);
    }

    public void FriendPause()
    {
        if (Queue is { } queue) queue.heroPause = !queue.heroPause;
    }

    public void EnemyPause()
    {
        if (Queue is { } queue) queue.monsterPause = !queue.monsterPause;
    }

    public void IgnoreBuffRate(Text label)
    {
        Global.isIgnoreBuffRate = !Global.isIgnoreBuffRate;
        label.Value = Global.isIgnoreBuffRate ? "Ignore Buff Rate" : "Buff Rate work";
    }

    public void CameraEffectOpen(Text label)
    {
        Global.isCameraEffectOpenDebug = !Global.isCameraEffectOpenDebug;
        label.Value = Global.isCameraEffectOpenDebug ? "Camera effect Open" : "Camera effect Close";
    }

    public void UnionSkillDebug(Text label)
    {
        if (SkillManager.IsNUll) return;

        var skills = SkillManager.GetInstance();
        skills.IsDebug(!skills.isDebug); // This method sets the switch.
        label.Value = "Union Skill " + skills.isDebug;
    }

    public void BattleMode(int mode) => StartedBattle?.SetAutomatic((EBattleOperationMode)mode);

    /// <summary>Sets the speed that was typed. It takes effect when the battle's speed is changed next time.</summary>
    public void OnChangeBattleSpeedEvent()
    {
        if (battleSpeedTxt?.Text.TypedFloat() is > 0 and var scale) Global.battleSpeedScale = scale;
    }

    private static UnitLogic? LogAndFindTouched(List<UnitLogic> troops, string side, string eventType)
    {
        foreach (var unit in troops)
        {
            // Developers see in the terminal which units were compared. It shows errors, but not ordinary information.
            EngineLog.Error($"{eventType}{side} {unit.unitUIName}");
            if (BattleManage.TouchEventOf(unit) == eventType) return unit;
        }

        return null;
    }

    private void SelectUnitEvent(EngineEvent touch)
    {
        // The battle may go on by now, because its own menu can end the pause too.
        if (StartedBattle is not { gamePause: true, Queue: { } queue }) return;

        var unit = LogAndFindTouched(queue.heroTroops, "hero", touch.eventType)
            ?? LogAndFindTouched(queue.monsterTroops, "monster", touch.eventType);
        if (unit is null) return;
        unitDebugPanel.unitLogic = unit;
        unitDebugPanel.Owner.SetActive(true);
    }
}
