namespace Yorunami.Server;

/// <summary>Finds the townspeople their words. Where and when they are said is the caller's affair.</summary>
internal sealed class Talk(TownTables tables, GameClock clock, Dice dice)
{
    private readonly HashSet<TalkLine> said = [];

    public IEnumerable<TalkLine> Lines(TalkKind kind, string topic) => tables.Talk[kind].Where(line => line.Topic == topic);

    public List<string> Topics(TalkKind kind) => [.. tables.Talk[kind].Select(line => line.Topic).Distinct()];

    /// <summary>What a person's line is about: the topic of the first cue that it holds.</summary>
    public string? CueIn(string text) => tables.Talk[TalkKind.Cue]
        .FirstOrDefault(cue => cue.Text.Split('|').Any(word => text.Contains(word, StringComparison.OrdinalIgnoreCase)))?.Topic;

    /// <summary>One of the lines that suit this speaker, awake or not; none again before the others were said.</summary>
    public string? Line(TalkKind kind, string topic, Townsperson speaker, TalkWords? words = null) =>
        Lines(kind, topic).Where(line => line.Suits(speaker, clock.Now)).ToList() is { Count: > 0 } lines
            ? (words ?? TalkWords.None).Fill(Freshest(lines).Text)
            : null;

    /// <summary>One line by one of those present who are awake.</summary>
    public Speech? Pick(TalkKind kind, string topic, IEnumerable<Townsperson> present, TalkWords? words = null)
    {
        var able = present.Where(each => Lines(kind, topic).Any(line => CanSay(each, line))).ToList();
        return able.Count > 0 && dice.Pick(able) is var speaker ? new(speaker, Line(kind, topic, speaker, words)!) : null;
    }

    /// <summary>The topics of the scenes that those present can play now.</summary>
    public List<string> PossibleScenes(TalkKind kind, IReadOnlyCollection<Townsperson> present) =>
        Topics(kind).FindAll(topic => Lines(kind, topic).All(line => present.Any(each => CanSay(each, line))));

    /// <summary>A possible scene's lines in their order. One speaker takes all those of a voice.</summary>
    public List<Speech> Scene(TalkKind kind, string topic, IReadOnlyCollection<Townsperson> present, TalkWords? words = null)
    {
        var lines = Lines(kind, topic).ToList();
        var cast =
            lines.DistinctBy(RoleOf).ToDictionary(RoleOf, line => dice.Pick([.. present.Where(each => CanSay(each, line))]));
        return lines.ConvertAll(line => new Speech(cast[RoleOf(line)], (words ?? TalkWords.None).Fill(line.Text)));

        static (int, Voice) RoleOf(TalkLine line) => (line.SpeakerId, line.Voice);
    }

    private TalkLine Freshest(List<TalkLine> lines)
    {
        if (said.IsSupersetOf(lines)) said.ExceptWith(lines);
        var line = dice.Pick(lines.FindAll(each => !said.Contains(each)));
        said.Add(line);
        return line;
    }

    private bool CanSay(Townsperson speaker, TalkLine line) => speaker.IsAwake(clock.Now) && line.Suits(speaker, clock.Now);
}
