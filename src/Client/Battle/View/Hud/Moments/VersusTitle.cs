namespace Yorunami.Client;

/// <summary>Who meets whom, in the arena and in two against two.</summary>
public sealed class VersusTitle : Moment
{
    [Wired] public Text kind = null!;

    /// <summary>The player, the partner and the two opponents.</summary>
    [Wired] public List<FigureStand> stands = [];
    [Wired] public List<VersusPlate> plates = [];

    public void ShowArena(ArenaPlayerData opponent, Action finished)
    {
        var (player, battle) = (DataManage.Player, BattleData.GetInstance());
        kind.Value = LanguageManager.Get("hudArena");
        Seat(0, player.name, player.rank, battle.friends.ElementAtOrDefault(0));
        Seat(1, null, 0, battle.friends.ElementAtOrDefault(1));
        Seat(2, opponent.name, opponent.rank, battle.enemys?.ElementAtOrDefault(0));
        Seat(3, null, 0, battle.enemys?.ElementAtOrDefault(1));
        BattleSounds.Play(BattleSounds.EnterBattle);
        Play(finished);
    }

    public void ShowPvp(IReadOnlyList<PVPUserData> players, Action entered)
    {
        kind.Value = LanguageManager.Get("hudTwoOnTwo");
        foreach (var (seat, player) in players.Index()) Seat(seat, player.name, player.level, player.leader);
        Play(entered, stays: true);
    }

    private void Seat(int seat, string? name, int rank, UserUnitData? unit)
    {
        stands[seat].Show(unit?.structureData);
        plates[seat].Show(name, rank);
    }
}
