namespace Yorunami.Server;

/// <summary>
/// A townsperson fights in the arena. The fight isn't played but drawn by lot: the chance to win is the share that the
/// townsperson's team level has in the sum of both teams' levels.
/// </summary>
[Stored("arena-fight")]
internal sealed class TownArenaFight(Arena arena, ArenaOpponents opponents, PlayerStore players, Dice dice) : Deed
{
    public override TimeSpan Patience => Visit.LongestDelay;

    public override void Run(Appointment appointment)
    {
        var fighter = players.Get(appointment.Who);
        arena.Admit(fighter);
        var own = Card.Of(fighter).TeamLevel;
        var nearest = opponents.Nearest(fighter, []);
        var other = nearest.Count > 0 ? dice.Pick(nearest).TeamLevel : own;
        arena.Settle(fighter, isWon: dice.Between(1, own + other) <= own);
    }
}
