using System.Globalization;

namespace Yorunami.Server;

/// <summary>Puts rewards into any player's mail box, one mail for each line of a reward. Townspeople get none.</summary>
internal sealed class PostOffice(GameTables tables, Boosts boosts, GameClock clock) : Feature
{
    private const int MostPresentsADay = 10;

    public static readonly TimeSpan Keeping = TimeSpan.FromDays(7), LongKeeping = TimeSpan.FromDays(90);
    private static readonly Gift PresentOfALike = Gift.GachaPoints(20);

    private Dictionary<string, Letter> Letters => field ??=
        tables.Rows("Server/letters", row => (row["key"], new Letter(row["title"], row["text"]))).ToDictionary();

    /// <summary>A row of the table of letters, with its {0} and so on filled in.</summary>
    public Letter LetterOf(string key, params object[] values) => new(
        string.Format(CultureInfo.InvariantCulture, Letters[key].Title, values),
        string.Format(CultureInfo.InvariantCulture, Letters[key].Text, values));

    public void Send(Player to, Letter letter, IEnumerable<Gift> reward, MailKind kind = MailKind.Player)
    {
        foreach (var gift in reward)
        {
            // A boost waits for the evening that it is wanted on.
            var keeping = boosts.Includes(gift) ? LongKeeping : Keeping;
            Drop(to, kind, letter, gift.Kind == GiftKind.PaidCrystals ? Gift.Crystals(gift.Amount) : gift, keeping);
        }
    }

    /// <summary>For what is the player's already, and perhaps paid for, but of no use to them now.</summary>
    public void Keep(Player to, string letter, Gift gift)
    {
        if (gift.Amount > 0) Drop(to, MailKind.Player, LetterOf(letter), gift, LongKeeping);
    }

    /// <summary>
    /// What a period has earned. Should a wrong clock have ended it before, only what has been earned since is sent.
    /// </summary>
    /// <param name="sent">All that was ever sent for that period.</param>
    public void SendRest(Player to, Letter letter, IReadOnlyList<Gift> reward, List<Gift> sent)
    {
        List<Gift> rest = [.. RestOf(reward, sent)];
        Send(to, letter, rest);
        sent.AddRange(rest);
    }

    /// <summary>What a like leaves, unless the day has brought enough of them.</summary>
    public void SendPresent(Player to, Player from)
    {
        if (!to.IsTownsperson && to.State<PresentsOfDay>().Count < MostPresentsADay)
        {
            to.State<PresentsOfDay>().Count++;
            Drop(to, MailKind.Present, LetterOf("mail.like", from.Name), PresentOfALike, Keeping, from.Id);
        }
    }

    public override void OnTurn(Player player, Period period)
    {
        if (period == Period.Day) player.State<MailBox>().ClearLapsed(clock.Now);
    }

    private static IEnumerable<Gift> RestOf(IReadOnlyList<Gift> reward, List<Gift> sent)
    {
        var covered = sent.GroupBy(ThingOf).ToDictionary(like => like.Key, like => like.Sum(gift => gift.Amount));
        foreach (var gift in reward)
        {
            var rest = gift.Amount - covered.GetValueOrDefault(ThingOf(gift));
            covered[ThingOf(gift)] = Math.Max(-rest, 0);
            if (rest > 0) yield return gift with { Amount = rest };
        }

        static (GiftKind, int) ThingOf(Gift gift) => (gift.Kind, gift.MasterId);
    }

    private void Drop(Player to, MailKind kind, Letter letter, Gift gift, TimeSpan keeping, int senderId = 0)
    {
        if (!to.IsTownsperson)
        {
            var box = to.State<MailBox>();
            box.Mails.Add(new Mail(++box.LastId, kind, letter, gift, clock.Now, clock.After(keeping), senderId));
        }
    }
}
