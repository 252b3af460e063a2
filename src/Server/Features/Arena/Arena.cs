namespace Yorunami.Server;

/// <summary>
/// Takes the price of arena fights and settles their results, for persons and townspeople alike. The player whose
/// team is fought loses nothing.
/// </summary>
internal sealed class Arena(
    ArenaTables tables, ArenaRanking ranking, Economy economy, Energies energies, Merits merits, Dice dice, GameClock clock)
{
    public const int TicketsPerFight = 1;

    public static int ClassOf(Player player) => player.Find<ArenaRecord>()?.Class ?? ArenaRecord.FirstClass;

    public void Admit(Player fighter)
    {
        Unlocks.Require(fighter, Unlock.Arena);
        Refusal.Unless(!ArenaWeek.IsClosingHour(clock.Now), ApiInfoCode.ArenaClosed);
        Refusal.Unless(ArenaTeam.LeaderOf(fighter) is not null, ApiInfoCode.BadRequest);
        energies.Spend(fighter, EnergyKind.Arena, TicketsPerFight);
    }

    public int Refund(Player fighter)
    {
        energies.Add(fighter, EnergyKind.Arena, TicketsPerFight);
        return TicketsPerFight;
    }

    /// <summary>Prize and experience are those of the class that the fighter had in the fight.</summary>
    public ArenaOutcome Settle(Player fighter, bool isWon)
    {
        var record = fighter.State<ArenaRecord>();
        var points = isWon ? ArenaPoints.OfAWin : ArenaPoints.OfADefeat;
        var prize = isWon ? GivePrize(fighter, record.Class) : null;

        // Teams can be changed while a fight is open, so there may be no leader any more.
        if (ArenaTeam.LeaderOf(fighter) is { } leader)
            economy.Train(fighter, leader, tables.Classes[record.Class].LeaderExperience);

        Count(fighter, isWon);
        record.BestGain = Math.Max(record.BestGain, points);
        var hasRisen = Climb(record, points);
        ranking.Add(ArenaWeek.NumberOf(clock.Now), fighter, points);
        return new ArenaOutcome(points, prize, hasRisen);
    }

    private Gift? GivePrize(Player winner, int arenaClass)
    {
        if (!tables.Prizes.Contains(arenaClass)) return null;

        var prize = dice.Draw([.. tables.Prizes[arenaClass]], each => each.Weight).Gift;
        economy.Give(winner, prize);
        return prize;
    }

    private void Count(Player fighter, bool isWon)
    {
        merits.Record(fighter, Merit.ArenaFought);
        if (isWon)
        {
            merits.Record(fighter, Merit.ArenaWon);
            fighter.State<ArenaWeekRecord>().Wins++;
        }
        else
        {
            fighter.State<ArenaWeekRecord>().Defeats++;
        }
    }

    // In the highest class, surplus points are lost.
    private bool Climb(ArenaRecord record, int points)
    {
        var before = record.Class;
        record.ClassPoints += points;
        while (record.ClassPoints >= tables.Classes[record.Class].Span && tables.Classes.ContainsKey(record.Class + 1))
        {
            record.ClassPoints -= tables.Classes[record.Class].Span;
            record.Class++;
        }

        record.ClassPoints = Math.Min(record.ClassPoints, tables.Classes[record.Class].Span);
        return record.Class > before;
    }
}
