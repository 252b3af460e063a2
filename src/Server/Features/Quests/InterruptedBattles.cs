namespace Yorunami.Server;

/// <summary>
/// A client that loses the server starts afresh and never reports its battle. So a battle that is still open from an
/// earlier run of the server is called off at the login: all that it has cost comes back, and it can no longer be won.
/// </summary>
internal sealed class InterruptedBattles(QuestTables tables, Energies energies, Economy economy, ServerRun run) : Feature
{
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<RunningBattle>() is not { } battle || battle.ServerRun == run.Id) return;
        Abandon(call.Player);
        energies.Add(call.Player, EnergyKind.Stamina, tables.Quests.GetValueOrDefault(battle.QuestId)?.Stamina ?? 0);
    }

    /// <summary>
    /// Drops a battle that was never ended, and returns the crystals of its revivals. Not its stamina: a start shows
    /// the treasures, and starting over until they please must not be free.
    /// </summary>
    public void Abandon(Player player)
    {
        economy.Give(player, player.Find<RunningBattle>()?.Revivals ?? []);
        player.Set<RunningBattle>(null);
    }
}
