namespace Yorunami.Server;

/// <summary>Chooses the lines that townspeople say. The caller decides where and when they are said.</summary>
internal sealed class Talk(TownTables tables, GameClock clock, Dice dice)
{
    // The lines that have been said. They don't come again until all other lines that suit have been said, too.
    private readonly HashSet<TalkLine> said = [];

    public IEnumerable<TalkLine> Lines(TalkKind kind, string topic) => tables.Talk[kind].Where(line => line.Topic == topic);

    public List<string> Topics(TalkKind kind) => [.. tables.Talk[kind].Select(line => line.Topic).Distinct()];

    /// <summary>What a person's line is about: the topic of the first cue that the line contains, or null.</summary>
    public string? TopicOf(string text)
    {
        var cue = tables.Talk[TalkKind.Cue].FirstOrDefault(each => each.Text.Split('|').Any(IsInText));
        return cue?.Topic;

        bool IsInText(string word) => text.Contains(word, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Chooses a line for a certain speaker, or returns null if no line suits them. The speaker may be asleep, because
    /// townspeople react to a person even then.
    /// </summary>
    public string? PickLine(TalkKind kind, string topic, Townsperson speaker, TalkWords? words = null)
    {
        var lines = Lines(kind, topic).Where(line => line.Suits(speaker, clock.Now)).ToList();
        if (lines.Count == 0) return null;

        return (words ?? TalkWords.None).Fill(TakeFresh(lines).Text);
    }

    /// <summary>
    /// Chooses a speaker from the townspeople who are present and awake, and a line for this speaker. If no line suits any of
    /// them, this returns null.
    /// </summary>
    public Speech? PickSpeech(TalkKind kind, string topic, IEnumerable<Townsperson> present, TalkWords? words = null)
    {
        var able = present.Where(each => Lines(kind, topic).Any(line => CanSay(each, line))).ToList();
        if (able.Count == 0) return null;

        var speaker = dice.Pick(able);
        return new Speech(speaker, PickLine(kind, topic, speaker, words)!);
    }

    /// <summary>The topics whose lines can be played as a scene, because somebody can say each of them.</summary>
    public List<string> PossibleScenes(TalkKind kind, IReadOnlyCollection<Townsperson> present) =>
        Topics(kind).FindAll(topic => Lines(kind, topic).All(line => present.Any(each => CanSay(each, line))));

    /// <summary>The lines of a possible scene in their order. Each role is played by one townsperson.</summary>
    public List<Speech> Scene(TalkKind kind, string topic, IReadOnlyCollection<Townsperson> present, TalkWords? words = null)
    {
        var lines = Lines(kind, topic).ToList();
        var cast = lines.DistinctBy(RoleOf).ToDictionary(RoleOf, ChooseSpeaker);
        return lines.ConvertAll(line => new Speech(cast[RoleOf(line)], (words ?? TalkWords.None).Fill(line.Text)));

        // Whoever can say one line of a role can say all of them.
        static (int, Voice) RoleOf(TalkLine line) => (line.SpeakerId, line.Voice);

        Townsperson ChooseSpeaker(TalkLine line) => dice.Pick([.. present.Where(each => CanSay(each, line))]);
    }

    private TalkLine TakeFresh(List<TalkLine> lines)
    {
        if (said.IsSupersetOf(lines)) said.ExceptWith(lines);
        var line = dice.Pick(lines.FindAll(each => !said.Contains(each)));
        said.Add(line);
        return line;
    }

    private bool CanSay(Townsperson speaker, TalkLine line) => speaker.IsAwake(clock.Now) && line.Suits(speaker, clock.Now);
}
