using System.Globalization;

namespace Yorunami.Server;

/// <summary>Sends rewards to players' mail boxes, one mail for each gift of a reward. Townspeople get no mail.</summary>
internal sealed class PostOffice(GameTables tables, Boosts boosts, GameClock clock) : Feature
{
    private const int MostPresentsADay = 10;

    public static readonly TimeSpan OrdinaryKeeping = TimeSpan.FromDays(7);

    public static readonly TimeSpan LongKeeping = TimeSpan.FromDays(90);

    private static readonly Gift PresentForLike = Gift.GachaPoints(20);

    private Dictionary<string, Letter> Letters => field ??=
        tables.Rows("Server/letters", row => (row["key"], new Letter(row["title"], row["text"]))).ToDictionary();

    /// <summary>A letter from the table of letters, with values in the places of {0}, {1} and so on.</summary>
    public Letter LetterOf(string key, params object[] values) => new(
        string.Format(CultureInfo.InvariantCulture, Letters[key].Title, values),
        string.Format(CultureInfo.InvariantCulture, Letters[key].Text, values));

    public void Send(Player to, Letter letter, IEnumerable<Gift> reward, MailKind kind = MailKind.Player)
    {
        foreach (var gift in reward)
        {
            // Boosts are kept for longer, because a player may save them for an evening with much time to play.
            var keeping = boosts.IsBoost(gift) ? LongKeeping : OrdinaryKeeping;

            // Paid crystals come only from a purchase with real money. By mail they become free ones.
            var sent = gift.Kind == GiftKind.PaidCrystals ? Gift.Crystals(gift.Amount) : gift;
            Deliver(to, kind, letter, sent, keeping);
        }
    }

    /// <summary>
    /// Sends something that the player doesn't use at once, such as a boost, or stamina beyond the limit. The player may have
    /// bought it, so it can be received for a long time. An amount of 0 sends nothing.
    /// </summary>
    public void SendForLater(Player to, string letterKey, Gift gift)
    {
        if (gift.Amount > 0) Deliver(to, MailKind.Player, LetterOf(letterKey), gift, LongKeeping);
    }

    /// <summary>
    /// Sends what a player has earned in a period. If a wrong clock has ended the period too early, a part of the reward was sent
    /// then. In this case only the rest is sent.
    /// </summary>
    /// <param name="sent">Everything that was ever sent to the player for that period. This method adds to it.</param>
    public void SendRest(Player to, Letter letter, IReadOnlyList<Gift> reward, List<Gift> sent)
    {
        List<Gift> rest = [.. RestOf(reward, sent)];
        Send(to, letter, rest);
        sent.AddRange(rest);
    }

    /// <summary>Sends a player the present that comes with the like of a friend.</summary>
    public void SendPresent(Player to, Player from)
    {
        if (to.IsTownsperson) return;

        var today = to.State<PresentsOfDay>();
        if (today.Count >= MostPresentsADay) return;

        today.Count++;
        Deliver(to, MailKind.Present, LetterOf("mail.like", from.Name), PresentForLike, OrdinaryKeeping, from.Id);
    }

    public override void OnNewPeriod(Player player, Period period)
    {
        if (period == Period.Day) player.State<MailBox>().ClearLapsed(clock.Now);
    }

    private static IEnumerable<Gift> RestOf(IReadOnlyList<Gift> reward, List<Gift> sent)
    {
        // How much was sent of each thing. Several gifts of the reward may be the same thing, so each of them uses up its part of
        // this amount.
        var sentAmounts = sent.GroupBy(ThingOf).ToDictionary(same => same.Key, same => same.Sum(gift => gift.Amount));
        foreach (var gift in reward)
        {
            var thing = ThingOf(gift);
            var alreadySent = Math.Min(gift.Amount, sentAmounts.GetValueOrDefault(thing));
            if (alreadySent > 0) sentAmounts[thing] -= alreadySent;
            if (gift.Amount > alreadySent) yield return gift with { Amount = gift.Amount - alreadySent };
        }

        static (GiftKind, int) ThingOf(Gift gift) => (gift.Kind, gift.MasterId);
    }

    private void Deliver(Player to, MailKind kind, Letter letter, Gift gift, TimeSpan keeping, int senderId = 0)
    {
        if (to.IsTownsperson) return;

        var box = to.State<MailBox>();
        box.LastId++;
        box.Mails.Add(new Mail(box.LastId, kind, letter, gift, clock.Now, clock.After(keeping), senderId));
    }
}
