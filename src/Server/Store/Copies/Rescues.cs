namespace Yorunami.Server;

/// <summary>Tells each player once that a copy had to take the store's place, and when that copy was taken.</summary>
internal sealed class Rescues(Database database) : Feature
{
    // The names of two rows of the table "counters": how often a copy had to take the store's place, and the last copy's time.
    private const string Count = "rescues", Time = "rescued-to";

    /// <summary>Notes in a store that it has just been brought back from a copy.</summary>
    public static void Note(Database database, DateTimeOffset copied)
    {
        database.Execute("REPLACE INTO counters VALUES ($1, $2)", Count, Counter(database, Count) + 1);
        database.Execute("REPLACE INTO counters VALUES ($1, $2)", Time, copied.ToUnixTimeMilliseconds());
    }

    /// <summary>When the copy was taken that last replaced the store, or 0 if none ever had to.</summary>
    public static long LatestTime(Database database) => Counter(database, Time);

    public override void OnNewPlayer(Player player) => player.State<News>().Heard = Counter(database, Count);

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        var news = call.Player.State<News>();
        var count = Counter(database, Count);
        if (news.Heard == count) return;

        news.Heard = count;
        call.Answer["rescuedTo"] = LatestTime(database);
    }

    private static long Counter(Database database, string name) =>
        database.First<long>("SELECT last FROM counters WHERE name = $1", name);

    /// <summary>How many of the store's rescues the player has been told of.</summary>
    [Stored("Rescues")]
    internal sealed class News
    {
        [Time(TimeKind.None)]
        public long Heard { get; set; }
    }
}
