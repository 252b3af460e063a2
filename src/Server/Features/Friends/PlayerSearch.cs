namespace Yorunami.Server;

/// <summary>Finds players who could become friends. Those who have only registered, and never logged in, are not found.</summary>
internal sealed class PlayerSearch(Database database, FriendApplications applications, Dice dice)
{
    private const int PageLength = 10, Recommendations = 6, RecentPlayers = 200;

    /// <summary>
    /// Finds players by their id or a part of their name, and exact hits first. It returns the page that follows the players who
    /// were shown before. After the last page comes the first one again.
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
    /// Recommends some strangers who have played lately. Those who were shown last come again only if there are too
    /// few others. But if the player has meanwhile applied to one of those, the rest of them stay, so that the player
    /// can apply to the next one.
    /// </summary>
    public IEnumerable<int> Recommend(int seekerId, List<int> shown)
    {
        var recent = database.Rows<int>(
            "SELECT id FROM cards WHERE id != $1 AND last_login > 0 ORDER BY last_login DESC, id LIMIT $2",
            seekerId, RecentPlayers);
        var known = applications.KnownTo(seekerId);
        var strangers = recent.Except(known).ToArray();
        dice.Random.Shuffle(strangers);
        var hasApplied = shown.Exists(known.Contains);
        var shownFirst = strangers.OrderBy(id => shown.Contains(id) ? 0 : 1);
        var othersFirst = strangers.OrderBy(id => shown.Contains(id) ? 1 : 0);
        return (hasApplied ? shownFirst : othersFirst).Take(Recommendations);
    }
}
