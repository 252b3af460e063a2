namespace Yorunami.Server;

/// <summary>Finds players who could become friends. Those who have only registered, and never logged in, are not found.</summary>
internal sealed class PlayerSearch(Database database, FriendApplications applications, Dice dice)
{
    private const int PageLength = 10, Recommendations = 6, RecentPlayers = 200;

    /// <summary>
    /// Searches for players by their id or a part of their name, and returns the ids of one page of them. Exact hits come first.
    /// </summary>
    /// <param name="shown">
    /// The ids of the players on the page that was shown before. The next page follows them, and after the last page comes the
    /// first one again.
    /// </param>
    public IEnumerable<int> Find(int seekerId, string text, List<int> shown, bool staysOnPage)
    {
        // The order's first column is 0 for exact hits, and 1 for all others.
        var hits = text == "" ? [] : database.Rows<int>(
            """
            SELECT id FROM cards WHERE id != $1 AND last_login > 0 AND (instr(lower(name), lower($2)) OR CAST(id AS TEXT) = $2)
            ORDER BY name != $2 AND CAST(id AS TEXT) != $2, id
            """,
            seekerId, text);
        var start = staysOnPage ? hits.FindIndex(shown.Contains) : hits.FindLastIndex(shown.Contains) + 1;
        var isPastEnd = start >= hits.Count;
        return hits.Skip(isPastEnd ? 0 : start).Take(PageLength);
    }

    /// <summary>
    /// Returns the ids of some strangers who have played lately. Each call brings other strangers, as far as there are enough.
    /// But after an application, the other strangers on the screen stay, so that the player can apply to them, too.
    /// </summary>
    public IEnumerable<int> Recommend(int seekerId, List<int> shown)
    {
        var recent = database.Rows<int>(
            "SELECT id FROM cards WHERE id != $1 AND last_login > 0 ORDER BY last_login DESC, id LIMIT $2",
            seekerId, RecentPlayers);
        var known = applications.KnownTo(seekerId);
        var strangers = recent.Except(known).ToArray();
        dice.Random.Shuffle(strangers);

        // Only strangers are shown. So if the player knows one of them now, they have just applied to that one.
        var hasApplied = shown.Exists(known.Contains);
        var shownFirst = strangers.OrderBy(id => shown.Contains(id) ? 0 : 1);
        var othersFirst = strangers.OrderBy(id => shown.Contains(id) ? 1 : 0);
        return (hasApplied ? shownFirst : othersFirst).Take(Recommendations);
    }
}
