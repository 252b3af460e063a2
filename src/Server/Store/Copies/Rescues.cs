namespace Yorunami.Server;

/// <summary>Tells each player once when the store had to be brought back from a copy, and from when that was.</summary>
internal sealed class Rescues(Database database) : Feature
{
    private const string Count = "rescues", Time = "rescued-to";

    public static void Note(Database database, DateTimeOffset copied)
    {
        database.Execute("REPLACE INTO counters VALUES ($1, $2)", Count, Counter(database, Count) + 1);
        database.Execute("REPLACE INTO counters VALUES ($1, $2)", Time, copied.ToUnixTimeMilliseconds());
    }

    /// <summary>When the copy was taken; 0 while there was no need of one.</summary>
    public static long LatestTime(Database database) => Counter(database, Time);

    public override void OnNewPlayer(Player player) => player.State<News>().Heard = Counter(database, Count);

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        var (news, count) = (call.Player.State<News>(), Counter(database, Count));
        if (news.Heard != count)
        {
            news.Heard = count;
            call.Answer["rescuedTo"] = LatestTime(database);
        }
    }

    private static long Counter(Database database, string name) =>
        database.First<long>("SELECT last FROM counters WHERE name = $1", name);

    /// <summary>How many rescues the player has heard of.</summary>
    [Stored("Rescues")]
    internal sealed class News
    {
        [Time(TimeKind.None)]
        public long Heard { get; set; }
    }
}
