using System.Text.RegularExpressions;

namespace Yorunami.Server;

/// <summary>
/// A townsperson who is awake answers what a person has said, where it was said: who is named, else who has just talked with
/// them, else anybody.
/// </summary>
internal sealed partial class Answers(
    Town town, Talk talk, TalkClock talkClock, Company company, Chat chat, CoreTables tables, GameClock clock)
    : Feature, IChatListener
{
    private const int Quickest = 8, Slowest = 25;
    private const long TalkLasts = 180_000;

    // One answer is pending at most: in a room or a guild, or between two. It is about the latest line that has a topic.
    private readonly Dictionary<(ChatChannel Asked, ChatChannel Answered), ChatLine> pending = [];
    private readonly Dictionary<(ChatChannel, int), (Townsperson Who, long Until)> partners = [];

    public void OnSaid(ChatLine line)
    {
        if (!town.IsLively || line.Speaker.IsTownsperson || line.Gain is { UnitId: GuildNotice.None }) return;
        var back = line.Channel.Kind == ChannelKind.Private ? ChatChannel.To(line.Speaker.Id) : line.Channel;
        var place = (line.Channel, back);
        if (!pending.TryAdd(place, line))
        {
            if (Outranks(TopicOf(line), TopicOf(pending[place]))) pending[place] = line;
            return;
        }
        talkClock.In(talkClock.Between(Quickest, Slowest), () =>
        {
            if (pending.Remove(place, out var latest)) Answer(latest, back);
        });
    }

    [GeneratedRegex("#[a-z]{3}")]
    private static partial Regex Stamp();

    private void Answer(ChatLine line, ChatChannel back)
    {
        var (topic, present) = (TopicOf(line), company.In(line.Channel).ToList());
        var words = new TalkWords(line.Speaker.Name, line.Gain is { } gain ? tables.NameOf(gain.UnitId) : "");
        var answer = talk.Pick(TalkKind.Answer, topic, AskedBy(line, back, present), words)
            ?? talk.Pick(TalkKind.Answer, topic, present, words);
        if (answer is not var (speaker, text)) return;
        partners[(back, line.Speaker.Id)] = (speaker, clock.Steady + TalkLasts);
        chat.Say(speaker.Id, back, text);
    }

    // Who needs comfort gets it, whatever else they say.
    private static bool Outranks(string latest, string earlier) => earlier != "comfort" && latest is not ("stamp" or "other")
        && (latest != "question" || earlier is "stamp" or "other" or "greeting");

    // One letter may be part of any word.
    private static bool HasTellingName(Townsperson person) => person.Name.Length > 1;

    private List<Townsperson> AskedBy(ChatLine line, ChatChannel back, List<Townsperson> present)
    {
        var named = present.FindAll(each => HasTellingName(each) && line.Text.Contains(each.Name));
        if (named.Count > 0) return named;
        return partners.TryGetValue((back, line.Speaker.Id), out var last) && clock.Steady < last.Until
            ? present.FindAll(each => each == last.Who)
            : [];
    }

    private string TopicOf(ChatLine line)
    {
        if (line.Gain is not null) return "gain";

        // A name may hold a cue of its own.
        var text = company.In(line.Channel).Where(HasTellingName).Aggregate(line.Text, (rest, each) => rest.Replace(each.Name, " "));
        return talk.CueIn(text) ?? (Stamp().IsMatch(text) ? "stamp" : "other");
    }
}
