namespace Yorunami.Server;

/// <summary>Chooses whom a fighter meets: one of the five nearest in team level, persons too.</summary>
internal sealed class ArenaOpponents(Database database, PlayerStore players, Town town, Dice dice)
{
    private const int Choice = 5;

    private List<int> NeverMatched => field ??=
        [.. town.All.Where(each => each.Habit is not (Habit.None or Habit.Alone)).Select(each => each.Id)];

    /// <param name="recent">Met again only if there is nobody else.</param>
    /// <returns>None where nobody else has a team.</returns>
    public Player? For(Player fighter, IReadOnlyCollection<int> recent) =>
        Pick(Nearest(fighter, recent)) ?? Pick(Nearest(fighter, []));

    /// <summary>Those among whom the lot would be drawn.</summary>
    public IEnumerable<Player> AllFor(Player fighter) =>
        Nearest(fighter, []).Select(card => players.Get(card.Id)).Where(opponent => ArenaTeam.LeaderOf(opponent) is not null);

    /// <summary>The nearest first.</summary>
    /// <remarks>NOT IN would build a table of the ids for every fight, which costs more than the rest of it.</remarks>
    public List<Card> Nearest(Player fighter, IEnumerable<int> except) => database.Rows<Card>(
        """
        SELECT * FROM cards WHERE rank >= $1 AND NOT instr($2, ',' || id || ',')
        ORDER BY abs(team_level - $3), id LIMIT $4
        """,
        Unlocks.RankFor(Unlock.Arena), $",{string.Join(',', [fighter.Id, .. except, .. NeverMatched])},",
        Card.Of(fighter).TeamLevel, Choice);

    // A card doesn't tell whether its player has emptied the team.
    private Player? Pick(List<Card> cards)
    {
        while (cards.Count > 0)
        {
            var card = dice.Pick(cards);
            if (players.Get(card.Id) is var opponent && ArenaTeam.LeaderOf(opponent) is not null) return opponent;
            cards.Remove(card);
        }

        return null;
    }
}
