using System.Text.RegularExpressions;

namespace Yorunami.Server;

/// <summary>A townsperson who is awake answers what a person has said, where it was said.</summary>
internal sealed partial class Answers(Town town, Talk talk, TalkClock talkClock, Company company, Chat chat, CoreTables tables)
    : Feature, IChatListener
{
    private const int Quickest = 8, Slowest = 25;

    // One answer is pending at most: in a room or a guild, or between two.
    private readonly HashSet<(ChatChannel Asked, ChatChannel Answered)> pending = [];

    public void OnSaid(ChatLine line)
    {
        if (!town.IsLively || line.Speaker.IsTownsperson || line.Gain is { UnitId: GuildNotice.None }) return;
        var back = line.Channel.Kind == ChannelKind.Private ? ChatChannel.To(line.Speaker.Id) : line.Channel;
        if (pending.Add((line.Channel, back))) talkClock.In(talkClock.Between(Quickest, Slowest), () => Answer(line, back));
    }

    [GeneratedRegex("#[a-z]{3}")]
    private static partial Regex Stamp();

    private void Answer(ChatLine line, ChatChannel back)
    {
        pending.Remove((line.Channel, back));
        var words = new TalkWords(line.Speaker.Name, line.Gain is { } gain ? tables.NameOf(gain.UnitId) : "");
        if (talk.Pick(TalkKind.Answer, TopicOf(line), company.In(line.Channel), words) is var (speaker, text))
            chat.Say(speaker.Id, back, text);
    }

    private string TopicOf(ChatLine line) =>
        line.Gain is not null ? "gain" : talk.CueIn(line.Text) ?? (Stamp().IsMatch(line.Text) ? "stamp" : "other");
}
