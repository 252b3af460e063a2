namespace Yorunami.Server;

/// <summary>
/// A client that loses the server starts afresh and never reports its battle. So a battle that is still open from an
/// earlier run of the server is called off at the login: its stamina comes back, and it can no longer be won.
/// </summary>
internal sealed class InterruptedBattles(QuestTables tables, Energies energies) : Feature
{
    public Guid PresentRun { get; } = Guid.NewGuid();

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<RunningBattle>() is not { } battle || battle.ServerRun == PresentRun) return;
        call.Player.Set<RunningBattle>(null);
        energies.Add(call.Player, EnergyKind.Stamina, tables.Quests.GetValueOrDefault(battle.QuestId)?.Stamina ?? 0);
    }
}
