/*
 * Takes the player's RunningBattle away, returns stamina, revival crystals and the helper's loan,
 * and keeps the waves for the quest's next battle.
 */
namespace Yorunami.Server;

/// <summary>Calls off battles whose clients won't report them, and gives back what they have cost.</summary>
internal sealed class InterruptedBattles(QuestTables tables, Energies energies, Economy economy, Loans loans)
    : Feature, IFightKeeper
{
    public EndedFight? CallOff(Player player)
    {
        // Once the battle is removed, a second call ends here, so nothing is given back twice.
        if (player.Find<RunningBattle>() is not { } battle) return null;

        player.Set<RunningBattle>(null);
        // If the tables lack the quest, no stamina is returned, but everything else still is.
        var stamina = tables.Quests.GetValueOrDefault(battle.QuestId)?.Stamina ?? 0;
        energies.Add(player, EnergyKind.Stamina, stamina);
        economy.Give(player, battle.Revivals);
        if (battle.HelperId is { } helper) loans.Return(player, helper);
        player.State<PromisedWaves>().OfQuests[battle.QuestId] = battle.Waves;
        return new(EnergyKind.Stamina, battle.QuestId, stamina, battle.Revivals.Sum(crystals => crystals.Amount));
    }
}
