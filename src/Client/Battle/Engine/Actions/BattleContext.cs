namespace Yorunami.Client;

/// <summary>The state of the present wave that skills, buffs and the stage share.</summary>
public sealed class BattleContext
{
    /// <summary>The actions that are being computed and shown.</summary>
    public List<BattleItem> battleItems { get; } = [];

    /// <summary>The effects that buffs had outside any action. The next frame shows and removes them.</summary>
    public List<BattleResultItem> battleResultItems { get; } = [];

    public int frendTotalHP { get; set; }

    public int enemyTotalHP { get; set; }

    /// <summary>The enemy whom the player has marked as the target of the heroes' attacks, or null.</summary>
    public UnitLogic? defaultDefenderTagert { get; set; }

    public List<UnitLogic> frendTroops => BattleQueueManage.GetInstance()?.heroTroops ?? [];

    public List<UnitLogic> enemyTroops => BattleQueueManage.GetInstance()?.monsterTroops ?? [];

    public UnitLogic? LivingDefaultTarget => defaultDefenderTagert is { IsDead: false } target ? target : null;

    public List<UnitLogic> Side(bool isFriend) => isFriend ? frendTroops : enemyTroops;
}
