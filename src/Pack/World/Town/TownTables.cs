using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>
/// The townspeople, their guilds and what they say, for the server. Names become ids, and every word is checked.
/// </summary>
internal sealed partial class TownTables(WorldSources world, Roster roster)
{
    private const int FirstPersonId = 50001;

    private static readonly string[] Hours = ["morning", "day", "evening", "night"];
    private static readonly string[] Voices = ["polite", "casual", "kana"];
    private static readonly string[] Habits = ["withdraws", "silent", "declines", "busy", "leaves", "drops", "alone", "official"];
    private static readonly string[] GuildHabits = ["choosy", "trial", "hands-over", "closes"];

    /// <summary>What anybody may be asked to say, so that each voice needs its words.</summary>
    private static readonly string[] KindsOfEverybody = ["answer", "event", "private", "raid"];

    private static readonly string[] Kinds = ["room", "guild", "cue", "answer", "event", "private", "raid", "official"];

    private List<SourceRow> People => world["people"];

    private List<SourceRow> Guilds => world["guilds"];

    private List<SourceRow> Lines => world["talk"];

    public IEnumerable<DerivedTable> Derive()
    {
        RequireWordsForEachVoice();
        return [Table("Server/people", People, Person), Table("Server/guilds", Guilds, Guild), Table("Server/talk", Lines, Line)];
    }

    private static DerivedTable Table(string name, List<SourceRow> rows, Func<SourceRow, object> derive)
    {
        var table = new DerivedTable(name);
        rows.ForEach(row => table.Add(derive(row)));
        return table;
    }

    private object Person(SourceRow person)
    {
        Require(
            person, person["name"].Length is > 0 and <= ProfileLimits.LongestName,
            $"a name has 1 to {ProfileLimits.LongestName} characters");
        Require(person, person["habit"] == "" || person["guild"] == "", "who has a habit joins no guild");
        var strongest = world["stars"].Max(stars => stars.Int("max_level"));
        Require(person, person.Int("strength") >= 1 && person.Int("strength") <= strongest, $"strength is 1 to {strongest}");
        return new
        {
            id = IdOf(person),
            name = person["name"],
            gender = OneOf(person, "gender", "1", "2"),
            motto = person["motto"],
            guild = person["guild"] == "" ? 0 : Guilds.IndexOf(person.Among(Guilds, "id", person["guild"])) + 1,
            strength = person.Int("strength"),
            favourite = roster.FirstForm(person, "favourite").Id,
            head = Pack.Person.RoleAtlasOf(person["favourite"]),
            hours = HoursOf(person, "hours"),
            voice = OneOf(person, "voice", Voices),
            habit = OneOf(person, "habit", ["", .. Habits]),
        };
    }

    private object Guild(SourceRow guild)
    {
        var members = People.FindAll(person => person["guild"] == guild["id"]);
        Require(guild, members.Count <= guild.Int("places"), "it has more members than places");
        Require(guild, !Hours.Except(members.SelectMany(each => each.Words("hours"))).Any(), "at some hours nobody is awake");
        return new
        {
            id = Guilds.IndexOf(guild) + 1,
            name = guild["name"],
            master = IdOf(guild.Among(members, "name", guild["master"])),
            icon = guild["icon"],
            style = OneOf(guild, "style", "1", "2", "3"),
            needs_approval = OneOf(guild, "joining", "auto", "approval") == "approval",
            places = guild.Int("places"),
            habit = OneOf(guild, "habit", ["", .. GuildHabits]).Replace("-", ""),
            description = guild["description"],
            message = guild["message"],
        };
    }

    private object Line(SourceRow line)
    {
        var isNamed = line["speaker"] != "" && !Voices.Contains(line["speaker"]);
        Require(line, line["speaker"] != "" || line["kind"] == "cue", "nobody says it");
        var longest = ChatLimits.LongestLine;
        Require(line, line["text"].Length > 0 && line["text"].Length <= longest, $"a line has 1 to {longest} characters");
        Require(line, !UnknownPlaceholder().IsMatch(line["text"]), "only {player}, {unit}, {boss} and {stage} are filled in");
        return new
        {
            kind = OneOf(line, "kind", Kinds),
            topic = line["talk"],
            hours = HoursOf(line, "when"),
            speaker = isNamed ? IdOf(line.Among(People, "name", line["speaker"])) : 0,
            voice = isNamed ? "" : line["speaker"],
            text = line["text"],
        };
    }

    private void RequireWordsForEachVoice()
    {
        var shared = Lines.FindAll(line => KindsOfEverybody.Contains(line["kind"]) && Voices.Contains(line["speaker"]));
        foreach (var topic in shared.GroupBy(line => (line["kind"], line["talk"])))
        {
            var mute = Voices.Except(topic.Select(line => line["speaker"]));
            Require(topic.First(), !mute.Any(), $"nobody who speaks {string.Join(" or ", mute)} has a line for this");
        }
    }

    private int IdOf(SourceRow person) => FirstPersonId + People.IndexOf(person);

    /// <summary>One bit for each, from the morning on.</summary>
    private static int HoursOf(SourceRow row, string column) => row.Words(column).Distinct()
        .Sum(word => Hours.Contains(word) ? 1 << Array.IndexOf(Hours, word) : throw row.Fault($"'{word}' is no time of day"));

    private static string OneOf(SourceRow row, string column, params string[] words) => words.Contains(row[column])
        ? row[column]
        : throw row.Fault($"{column}: '{row[column]}' is none of {string.Join(", ", words)}");

    private static void Require(SourceRow row, bool holds, string problem)
    {
        if (!holds) throw row.Fault(problem);
    }

    [GeneratedRegex(@"\{(?!(player|unit|boss|stage)\})")]
    private static partial Regex UnknownPlaceholder();
}
