namespace Yorunami.Server;

/// <summary>
/// Chooses the opponents of arena fights. A fighter meets one of the five players, persons and townspeople alike, whose teams are
/// nearest in level to their own.
/// </summary>
internal sealed class ArenaOpponents(Database database, PlayerStore players, Town town, Dice dice)
{
    private const int NearestCount = 5;

    // Nobody meets townspeople with a habit by chance. But "Alone" doesn't count, because it only keeps them out of guilds.
    private List<int> NeverMatched => field ??=
        [.. town.All.Where(each => each.Habit is not (Habit.None or Habit.Alone)).Select(each => each.Id)];

    /// <summary>Draws an opponent for a fighter, or returns null if none of the nearest players has a team.</summary>
    /// <param name="recent">The ids of players whom the fighter meets again only if no other opponent is found.</param>
    public Player? For(Player fighter, IReadOnlyCollection<int> recent) =>
        Pick(Nearest(fighter, recent)) ?? Pick(Nearest(fighter, []));

    /// <summary>All possible opponents of a fighter, whomever they have met lately.</summary>
    public IEnumerable<Player> AllFor(Player fighter) =>
        Nearest(fighter, []).Select(card => players.Get(card.Id)).Where(opponent => ArenaTeam.LeaderOf(opponent) is not null);

    public List<Card> Nearest(Player fighter, IEnumerable<int> except)
    {
        // The ids are searched as text. NOT IN would build a table of the ids for every fight, and that takes longer than all the
        // rest.
        var excluded = $",{string.Join(',', [fighter.Id, .. except, .. NeverMatched])},";
        return database.Rows<Card>(
            """
            SELECT * FROM cards WHERE rank >= $1 AND NOT instr($2, ',' || id || ',')
            ORDER BY abs(team_level - $3), id LIMIT $4
            """,
            Unlocks.RankFor(Unlock.Arena), excluded, Card.Of(fighter).TeamLevel, NearestCount);
    }

    // Only a player's document tells whether they have a team.
    private Player? Pick(List<Card> cards)
    {
        while (cards.Count > 0)
        {
            var card = dice.Pick(cards);
            var opponent = players.Get(card.Id);
            if (ArenaTeam.LeaderOf(opponent) is not null) return opponent;

            cards.Remove(card);
        }

        return null;
    }
}
