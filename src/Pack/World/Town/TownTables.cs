using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>
/// Makes the server's tables of the townspeople, of their guilds and of what they say. Names become ids, and every value is
/// checked.
/// </summary>
internal sealed partial class TownTables(WorldSources world, Roster roster)
{
    private const int FirstPersonId = 50001;
    private const string Female = "1", Male = "2";
    private const string EasyGoing = "1", Keen = "2", ForBeginners = "3";

    private static readonly string[] TimesOfDay = ["morning", "day", "evening", "night"];

    private static readonly string[] Voices = ["polite", "casual", "kana"];

    // The names of habits, which are peculiar ways in which some townspeople and guilds treat players.
    private static readonly string[] Habits = ["withdraws", "silent", "declines", "busy", "leaves", "drops", "alone", "official"];
    private static readonly string[] GuildHabits = ["choosy", "trial", "hands-over", "closes"];

    // The kinds of lines in talk.csv. Most are named after the occasion on which townspeople say them. Only a cue isn't said: it
    // has the words by which the townspeople know what a player's line is about.
    private static readonly string[] Kinds = ["room", "guild", "cue", "answer", "event", "private", "raid", "official"];

    // The kinds of lines that every townsperson needs. So there must be such lines for each voice.
    private static readonly string[] KindsOfEverybody = ["answer", "event", "private", "raid"];

    private List<SourceRow> People => world["people"];

    private List<SourceRow> Guilds => world["guilds"];

    private List<SourceRow> Lines => world["talk"];

    public IEnumerable<DerivedTable> Derive()
    {
        RequireWordsForEachVoice();
        return
        [
            Table("Server/people", People, CellsOfPerson),
            Table("Server/guilds", Guilds, CellsOfGuild),
            Table("Server/talk", Lines, CellsOfLine),
        ];
    }

    private static DerivedTable Table(string name, List<SourceRow> rows, Func<SourceRow, object> cellsOf)
    {
        var table = new DerivedTable(name);
        rows.ForEach(row => table.Add(cellsOf(row)));
        return table;
    }

    private object CellsOfPerson(SourceRow person)
    {
        Require(
            person, person["name"].Length is > 0 and <= ProfileLimits.LongestName,
            $"a name has 1 to {ProfileLimits.LongestName} characters");
        Require(person, person["habit"] == "" || person["guild"] == "", "who has a habit joins no guild");
        var strength = person.Int("strength");
        var strongest = world["stars"].Max(stars => stars.Int("max_level"));
        Require(person, strength >= 1 && strength <= strongest, $"strength is 1 to {strongest}");
        return new
        {
            id = IdOf(person),
            name = person["name"],
            gender = OneOf(person, "gender", Female, Male),
            motto = person["motto"],
            guild = person["guild"] == "" ? 0 : IdOfGuild(person.FindIn(Guilds, "id", person["guild"])),
            strength,
            favourite = roster.FirstForm(person, "favourite").Id,

            // The townsperson has chosen the favourite unit as their icon.
            head = Person.RoleAtlasOf(person["favourite"]),
            hours = HoursOf(person, "hours"),
            voice = OneOf(person, "voice", Voices),
            habit = OneOf(person, "habit", ["", .. Habits]),
        };
    }

    private object CellsOfGuild(SourceRow guild)
    {
        var members = People.FindAll(person => person["guild"] == guild["id"]);
        Require(guild, members.Count <= guild.Int("places"), "it has more members than places");
        var hours = members.SelectMany(each => each.Words("hours"));
        Require(guild, TimesOfDay.All(hours.Contains), "at some hours nobody is awake");
        return new
        {
            id = IdOfGuild(guild),
            name = guild["name"],
            master = IdOf(guild.FindIn(members, "name", guild["master"])),
            icon = guild["icon"],
            style = OneOf(guild, "style", EasyGoing, Keen, ForBeginners),
            needs_approval = OneOf(guild, "joining", "auto", "approval") == "approval",
            places = guild.Int("places"),

            // The server calls "hands-over" HandsOver, without a dash. The letter case doesn't matter.
            habit = OneOf(guild, "habit", ["", .. GuildHabits]).Replace("-", ""),
            description = guild["description"],
            message = guild["message"],
        };
    }

    private object CellsOfLine(SourceRow line)
    {
        // The speaker is either a townsperson or a voice. All townspeople with that voice can say the line.
        var isByOnePerson = line["speaker"] != "" && !Voices.Contains(line["speaker"]);
        Require(line, line["speaker"] != "" || line["kind"] == "cue", "nobody says it");
        var longest = ChatLimits.LongestLine;
        Require(line, line["text"].Length > 0 && line["text"].Length <= longest, $"a line has 1 to {longest} characters");
        Require(line, !UnknownPlaceholder().IsMatch(line["text"]), "only {player}, {unit}, {boss} and {stage} are filled in");
        return new
        {
            kind = OneOf(line, "kind", Kinds),
            topic = line["talk"],
            hours = HoursOf(line, "when"),
            speaker = isByOnePerson ? IdOf(line.FindIn(People, "name", line["speaker"])) : 0,
            voice = isByOnePerson ? "" : line["speaker"],
            text = line["text"],
        };
    }

    private void RequireWordsForEachVoice()
    {
        var shared = Lines.FindAll(line => KindsOfEverybody.Contains(line["kind"]) && Voices.Contains(line["speaker"]));
        foreach (var topic in shared.GroupBy(line => (line["kind"], line["talk"])))
        {
            var missing = Voices.Except(topic.Select(line => line["speaker"]));
            Require(topic.First(), !missing.Any(), $"nobody who speaks {string.Join(" or ", missing)} has a line for this");
        }
    }

    private int IdOf(SourceRow person) => FirstPersonId + People.IndexOf(person);

    private int IdOfGuild(SourceRow guild) => Guilds.IndexOf(guild) + 1;

    // The times of day that a row names, as a sum: the morning is 1, the day 2, the evening 4 and the night 8.
    private static int HoursOf(SourceRow row, string column)
    {
        var bits = 0;
        foreach (var word in row.Words(column))
        {
            Require(row, TimesOfDay.Contains(word), $"'{word}' is no time of day");
            bits |= 1 << Array.IndexOf(TimesOfDay, word);
        }
        return bits;
    }

    private static string OneOf(SourceRow row, string column, params string[] words)
    {
        Require(row, words.Contains(row[column]), $"{column}: '{row[column]}' is none of {string.Join(", ", words)}");
        return row[column];
    }

    private static void Require(SourceRow row, bool holds, string problem)
    {
        if (!holds) throw row.Fault(problem);
    }

    [GeneratedRegex(@"\{(?!(player|unit|boss|stage)\})")]
    private static partial Regex UnknownPlaceholder();
}
