namespace Yorunami.Server;

/// <summary>Finds players to befriend. A registration that never reached its login is nobody.</summary>
internal sealed class PlayerSearch(Database database, FriendApplications applications, Dice dice)
{
    private const int PageLength = 10, Recommendations = 6, RecentPlayers = 200;

    /// <summary>
    /// By id or by a part of the name, whole hits first: the page after those shown, and after the last the first.
    /// </summary>
    public IEnumerable<int> Find(int seekerId, string text, List<int> shown)
    {
        var hits = text == "" ? [] : database.Rows<int>(
            """
            SELECT id FROM cards WHERE id != $1 AND last_login > 0 AND (instr(lower(name), lower($2)) OR CAST(id AS TEXT) = $2)
            ORDER BY name != $2 AND CAST(id AS TEXT) != $2, id
            """,
            seekerId, text);
        var next = hits.FindLastIndex(shown.Contains) + 1;
        return hits.Skip(next < hits.Count ? next : 0).Take(PageLength);
    }

    /// <summary>
    /// Strangers who were here lately; those shown last only where there are too few others. Once one of those has become
    /// known, the rest stay, so that whoever has just applied to one finds the next.
    /// </summary>
    public IEnumerable<int> Recommend(int seekerId, List<int> shown)
    {
        var recent = database.Rows<int>(
            "SELECT id FROM cards WHERE id != $1 AND last_login > 0 ORDER BY last_login DESC, id LIMIT $2",
            seekerId, RecentPlayers);
        var known = applications.KnownTo(seekerId);
        var strangers = recent.Except(known).ToArray();
        dice.Random.Shuffle(strangers);
        var othersStay = shown.Exists(known.Contains);
        return strangers.OrderBy(id => shown.Contains(id) != othersStay).Take(Recommendations);
    }
}
