namespace Yorunami.Client;

/// <summary>The state of one wave that actions and buffs share.</summary>
public sealed class BattleContext
{
    /// <summary>The actions that are being computed and shown.</summary>
    public List<BattleItem> battleItems { get; } = [];

    /// <summary>What buffs did outside an action; it is shown in the next frame.</summary>
    public List<BattleResultItem> battleResultItems { get; } = [];

    public int frendTotalHP { get; set; }

    public int enemyTotalHP { get; set; }

    /// <summary>The enemy that the heroes' blows go to.</summary>
    public UnitLogic? defaultDefenderTagert { get; set; }

    public List<UnitLogic> frendTroops => BattleQueueManage.GetInstance()?.heroTroops ?? [];

    public List<UnitLogic> enemyTroops => BattleQueueManage.GetInstance()?.monsterTroops ?? [];

    public UnitLogic? LivingDefaultTarget => defaultDefenderTagert is { IsDead: false } target ? target : null;

    public List<UnitLogic> Side(bool isFriend) => isFriend ? frendTroops : enemyTroops;
}
