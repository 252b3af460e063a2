using System.Text.RegularExpressions;

namespace Yorunami.Server;

/// <summary>
/// Lets a townsperson answer what a person has said in the chat. If the line names a townsperson, that one answers. Otherwise it
/// is the townsperson who has just talked with the person. If there is none, anybody who is awake answers.
/// </summary>
internal sealed partial class Answers(
    Town town, Talk talk, TalkClock talkClock, Company company, Chat chat, CoreTables tables, GameClock clock)
    : Feature, IChatListener
{
    private const int QuickestAnswerSeconds = 8, SlowestAnswerSeconds = 25;
    private const long TalkMilliseconds = 180_000;

    // The lines that are about to be answered. There is at most one in each room and guild, and in each private talk. A private
    // line goes to the listener's channel and its answer to the speaker's, so only both channels together tell which talk it is.
    private readonly Dictionary<(ChatChannel OfLine, ChatChannel OfAnswer), ChatLine> pending = [];

    private readonly Dictionary<(ChatChannel Channel, int PersonId), (Townsperson Who, long Until)> partners = [];

    public void OnSaid(ChatLine line)
    {
        // Players can announce a new unit or disc in the chat. The townspeople only have answers for units.
        var announcesDisc = line.Gain is { UnitId: GainNotice.None };
        if (!town.IsLively || line.Speaker.IsTownsperson || announcesDisc) return;

        var answerChannel = line.Channel.Kind == ChannelKind.Private ? ChatChannel.To(line.Speaker.Id) : line.Channel;
        var place = (line.Channel, answerChannel);

        // If an answer is on its way already, it may answer this line instead of the earlier one.
        if (pending.TryGetValue(place, out var earlier))
        {
            if (Outranks(TopicOf(line), TopicOf(earlier))) pending[place] = line;
            return;
        }

        pending[place] = line;
        talkClock.In(talkClock.Between(QuickestAnswerSeconds, SlowestAnswerSeconds), () =>
        {
            if (pending.Remove(place, out var latest)) Answer(latest, answerChannel);
        });
    }

    // In a line, "#" and three letters stand for a stamp, which clients show as a picture.
    [GeneratedRegex("#[a-z]{3}")]
    private static partial Regex Stamp();

    private void Answer(ChatLine line, ChatChannel answerChannel)
    {
        var topic = TopicOf(line);
        var present = company.In(line.Channel).ToList();
        var words = new TalkWords(line.Speaker.Name, line.Gain is { } gain ? tables.NameOf(gain.UnitId) : "");
        var answer = talk.PickSpeech(TalkKind.Answer, topic, AddressedBy(line, answerChannel, present), words)
            ?? talk.PickSpeech(TalkKind.Answer, topic, present, words);
        if (answer is null) return;

        partners[(answerChannel, line.Speaker.Id)] = (answer.Speaker, clock.Steady + TalkMilliseconds);
        chat.Say(answer.Speaker.Id, answerChannel, answer.Text);
    }

    private static bool Outranks(string latestTopic, string earlierTopic)
    {
        // Who needs comfort gets it, whatever else they say.
        if (earlierTopic == "comfort") return false;

        // A stamp, or a line without a topic, is no better to answer than any other line.
        if (latestTopic is "stamp" or "other") return false;

        // A question only outranks lines that say little. Every other topic outranks whatever came before.
        return latestTopic != "question" || earlierTopic is "stamp" or "other" or "greeting";
    }

    // A single letter may be part of any word.
    private static bool HasTellingName(Townsperson person) => person.Name.Length > 1;

    private List<Townsperson> AddressedBy(ChatLine line, ChatChannel answerChannel, List<Townsperson> present)
    {
        var named = present.FindAll(each => HasTellingName(each) && line.Text.Contains(each.Name));
        if (named.Count > 0) return named;

        var isInTalk = partners.TryGetValue((answerChannel, line.Speaker.Id), out var last) && clock.Steady < last.Until;
        return isInTalk ? present.FindAll(each => each == last.Who) : [];
    }

    private string TopicOf(ChatLine line)
    {
        if (line.Gain is not null) return "gain";

        // Names are taken out first, because a name may contain a word that stands for a topic.
        var text = line.Text;
        foreach (var person in company.In(line.Channel).Where(HasTellingName)) text = text.Replace(person.Name, " ");

        return talk.TopicOf(text) ?? (Stamp().IsMatch(text) ? "stamp" : "other");
    }
}
