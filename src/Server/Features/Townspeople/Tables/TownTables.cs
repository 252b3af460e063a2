/*
 * Reads three tables into records, each at its first use, and keeps the results.
 */
namespace Yorunami.Server;

internal sealed class TownTables(GameTables tables)
{
    /// <summary>
    /// Town.Find goes by position, so the ids must rise by one from row to row.
    /// </summary>
    public List<Townsperson> People => field ??= tables.Rows("Server/people", row => new Townsperson(
        row.Int("id"), row["name"], row.Int("gender"), row["motto"], row.Int("guild"), row.Int("strength"), row.Int("favourite"),
        row["head"], (Hours)row.Int("hours"), Parse<Voice>(row["voice"]), Parse<Habit>(row["habit"])));

    public List<TownGuild> Guilds => field ??= tables.Rows("Server/guilds", row => new TownGuild(
        row.Int("id"), row["name"], row.Int("master"), row["icon"], row.Int("style"), row.Int("needs_approval") == 1,
        row.Int("places"), Parse<GuildHabit>(row["habit"]), row["description"], row["message"]));

    /// <summary>
    /// Lines keep the order of their rows within a kind, on which scenes and the first matching cue
    /// depend.
    /// </summary>
    public ILookup<TalkKind, TalkLine> Talk => field ??= tables.Rows("Server/talk", row => new TalkLine(
        Parse<TalkKind>(row["kind"]), row["topic"], (Hours)row.Int("hours"), row.Int("speaker"), Parse<Voice>(row["voice"]),
        row["text"])).ToLookup(line => line.Kind);

    /// <summary>
    /// An empty cell gives the zero value: None for a voice, but Room for a talk kind.
    /// </summary>
    private static T Parse<T>(string word) where T : struct, Enum => word == "" ? default : Enum.Parse<T>(word, ignoreCase: true);
}
