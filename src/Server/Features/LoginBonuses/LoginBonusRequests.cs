namespace Yorunami.Server;

/// <summary>Mails the day's reward of each card, once a game day. A request that isn't due gives nothing.</summary>
internal sealed class LoginBonusRequests(BonusTables tables, PostOffice post, Greetings greetings) : Feature
{
    private static readonly TimeSpan BeginnersTime = TimeSpan.FromDays(7);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.LOGIN_BONUS_BEGIN, call => StampWhatWasEarned(call.Player));
        routes.Add(ApiPaths.LOGIN_BONUS_SPECIAL, call => StampWhatWasEarned(call.Player));

        // The day's first login has stamped this card, so asking is never due.
        routes.Add(ApiPaths.LOGIN_BONUS_DAILY, _ => { });
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        playerMsg["dailyLoginCount"] = player.State<MonthsCards>().LoginDays;
        playerMsg["noviceLoginCount"] = SeenStampsOf(player, CardsOf(player).Beginner);
        playerMsg["specialLoginCount"] = SeenStampsOf(player, player.State<MonthsCards>().Special);
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        StampWhatWasEarned(call.Player);
        var month = call.Player.State<MonthsCards>();
        if (isFirstOfDay)
        {
            month.LoginDays++;
            CardsOf(call.Player).EarnedAt = call.Now;
            greetings.Announce(call.Player, Greeting.BonusCards);
            TryMail(call.Player, tables.DailyAt(call.Now), month.LoginDays, "mail.daily");
        }

        // Saves that did not count the month's days yet have had today's login at least.
        month.LoginDays = Math.Max(month.LoginDays, 1);
    }

    private static BonusCards CardsOf(Player player) => player.State<BonusCards>();

    // A card shows how the day's stamp falls. Until it has, the client must not take that stamp for an earlier one.
    private static int SeenStampsOf(Player player, BonusCard card) =>
        Greetings.DueSince(player, Greeting.BonusCards) is { } since
            && card.LastStamped >= GameCalendar.StartOf(Period.GameDay, since)
                ? card.Stamps - 1
                : card.Stamps;

    // The client asks once the day's notices have been read. Whoever quits before that must not lose the stamps.
    private void StampWhatWasEarned(Player player)
    {
        var (cards, tutorialEnd) = (CardsOf(player), player.State<TutorialProgress>().EndTime);
        if (cards.EarnedAt == 0 || tutorialEnd == 0) return;
        if (cards.EarnedAt - tutorialEnd < BeginnersTime.TotalMilliseconds)
            Stamp(player, cards.Beginner, tables.Beginner, "mail.beginner");
        var month = GameCalendar.NumberOf(Period.GameMonth, cards.EarnedAt);
        Stamp(player, player.StateOf<MonthsCards>(month).Special, tables.SpecialAt(cards.EarnedAt), "mail.special");
        cards.EarnedAt = 0;
    }

    private void Stamp(Player player, BonusCard card, List<Gift> days, string letter)
    {
        var earnedAt = CardsOf(player).EarnedAt;
        if (card.LastStamped < GameCalendar.StartOf(Period.GameDay, earnedAt) && TryMail(player, days, card.Stamps + 1, letter))
            (card.Stamps, card.LastStamped) = (card.Stamps + 1, earnedAt);
    }

    private bool TryMail(Player player, List<Gift> days, int day, string letter)
    {
        if (day > days.Count) return false;
        post.Send(player, post.LetterOf(letter, day), [days[day - 1]]);
        return true;
    }
}
