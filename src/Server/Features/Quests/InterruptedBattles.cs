namespace Yorunami.Server;

/// <summary>What becomes of a battle whose client won't report it.</summary>
internal sealed class InterruptedBattles(QuestTables tables, Energies energies, Economy economy, Loans loans)
    : Feature, IFightKeeper
{
    public bool HasOpenFight(Player player) => player.Find<RunningBattle>() is not null;

    public EndedFight CallOff(Player player)
    {
        var battle = Drop(player);
        var stamina = tables.Quests.GetValueOrDefault(battle.QuestId)?.Stamina ?? 0;
        energies.Add(player, EnergyKind.Stamina, stamina);
        economy.Give(player, battle.Revivals);
        if (battle.HelperId is { } helper) loans.Return(player, helper);
        player.State<PromisedWaves>().OfQuests[battle.QuestId] = battle.Waves;
        return new(EnergyKind.Stamina, battle.QuestId, true, stamina, battle.Revivals.Sum(crystals => crystals.Amount));
    }

    public EndedFight Forfeit(Player player) => new(EnergyKind.Stamina, Drop(player).QuestId);

    private static RunningBattle Drop(Player player)
    {
        var battle = player.Find<RunningBattle>()!;
        player.Set<RunningBattle>(null);
        return battle;
    }
}
