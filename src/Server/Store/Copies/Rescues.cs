namespace Yorunami.Server;

/// <summary>Tells each player once that a copy has replaced a lost or damaged store, and when the copy was made.</summary>
internal sealed class Rescues(Database database) : Feature
{
    private const string RescueCount = "rescues", LatestCopyTime = "rescued-to";

    /// <summary>Notes in a store that it has just been made from a copy.</summary>
    public static void Note(Database database, DateTimeOffset copyTime)
    {
        database.Execute("REPLACE INTO counters VALUES ($1, $2)", RescueCount, ReadNumber(database, RescueCount) + 1);
        database.Execute("REPLACE INTO counters VALUES ($1, $2)", LatestCopyTime, copyTime.ToUnixTimeMilliseconds());
    }

    /// <summary>The time of the copy that has last replaced the store, or 0 if the store was never replaced.</summary>
    public static long LatestTime(Database database) => ReadNumber(database, LatestCopyTime);

    public override void OnNewPlayer(Player player) => player.State<News>().Heard = ReadNumber(database, RescueCount);

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        var news = call.Player.State<News>();
        var count = ReadNumber(database, RescueCount);
        if (news.Heard == count) return;

        news.Heard = count;
        call.Answer["rescuedTo"] = LatestTime(database);
    }

    private static long ReadNumber(Database database, string name) =>
        database.First<long>("SELECT last FROM counters WHERE name = $1", name);

    [Stored("Rescues")]
    internal sealed class News
    {
        /// <summary>The number of times that the store had been replaced when the player was last told.</summary>
        [Time(TimeKind.NoTime)]
        public long Heard { get; set; }
    }
}
