namespace Yorunami.Server;

/// <summary>A townsperson's fight is not played: the chance to win is their share of both teams' levels.</summary>
[Stored("arena-fight")]
internal sealed class TownArenaFight(Arena arena, ArenaOpponents opponents, PlayerStore players, Dice dice) : Deed
{
    public override TimeSpan Patience => TimeSpan.FromDays(7);

    public override void Run(Appointment appointment)
    {
        var fighter = players.Get(appointment.Who);
        arena.Admit(fighter);
        var own = Card.Of(fighter).TeamLevel;
        var other = opponents.Nearest(fighter, []) is [_, ..] nearest ? dice.Pick(nearest).TeamLevel : own;
        arena.Settle(fighter, isWon: dice.Between(1, own + other) <= own);
    }
}
