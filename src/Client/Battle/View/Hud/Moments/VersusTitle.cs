namespace Yorunami.Client;

/// <summary>The title of an arena fight, with both players and two units of each.</summary>
public sealed class VersusTitle : Moment
{
    /// <summary>The figures of four units: two of the player's team, then two of the opponent's.</summary>
    [Wired] public List<FigureStand> stands = [];
    [Wired] public List<VersusPlate> plates = [];

    public void ShowArena(ArenaPlayerData opponent)
    {
        var player = DataManage.Player;
        var battle = BattleData.GetInstance();
        Seat(0, player.name, player.rank, battle.friends.ElementAtOrDefault(0));
        Seat(1, name: null, rank: 0, battle.friends.ElementAtOrDefault(1));
        Seat(2, opponent.name, opponent.rank, battle.enemys?.ElementAtOrDefault(0));
        Seat(3, name: null, rank: 0, battle.enemys?.ElementAtOrDefault(1));
        BattleSounds.Play(BattleSounds.ArenaTitle);
        Play();
    }

    private void Seat(int seat, string? name, int rank, UserUnitData? unit)
    {
        stands[seat].Show(unit?.structureData);
        plates[seat].Show(name, rank);
    }
}
