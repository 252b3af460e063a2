namespace Yorunami.Server;

/// <summary>Stamps the login bonus cards, and mails each card's reward once a game day.</summary>
internal sealed class LoginBonusRequests(BonusTables tables, PostOffice post, Greetings greetings) : Feature
{
    private static readonly TimeSpan BeginnersTime = TimeSpan.FromDays(7);

    public override void AddRoutes(Routes routes)
    {
        // Each of these two requests stamps both the beginner's card and the special card. So the later request has nothing to
        // do.
        routes.Add(ApiPaths.LOGIN_BONUS_BEGIN, call => StampWhatWasEarned(call.Player));
        routes.Add(ApiPaths.LOGIN_BONUS_SPECIAL, call => StampWhatWasEarned(call.Player));

        // The day's first login has already stamped the daily card.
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
        // The player may have quit on an earlier day before the client asked for that day's stamps.
        StampWhatWasEarned(call.Player);
        var monthsCards = call.Player.State<MonthsCards>();
        if (isFirstOfDay)
        {
            monthsCards.LoginDays++;

            // The beginner's card and the special card are stamped for this login as soon as the client asks for it.
            CardsOf(call.Player).EarnedAt = call.Now;
            greetings.Announce(call.Player, Greeting.BonusCards);
            TryMail(call.Player, tables.DailyAt(call.Now), monthsCards.LoginDays, "mail.daily");
        }

        // Older versions didn't count the month's login days. If the day's first login was to such a version, today still has to
        // be counted.
        monthsCards.LoginDays = Math.Max(monthsCards.LoginDays, 1);
    }

    private static BonusCards CardsOf(Player player) => player.State<BonusCards>();

    // The greeting "BonusCards" shows how the day's stamp is added. While this greeting is due, the player hasn't seen that
    // stamp.
    private static int SeenStampsOf(Player player, BonusCard card)
    {
        if (Greetings.DueSince(player, Greeting.BonusCards) is not { } since) return card.Stamps;

        // The greeting shows only the stamp of the day on which it fell due. Earlier stamps count as seen.
        var hasUnseenStamp = card.LastStamped >= GameCalendar.StartOf(Period.GameDay, since);
        return hasUnseenStamp ? card.Stamps - 1 : card.Stamps;
    }

    // Stamps the cards for the last day on which the player has logged in. The client asks for these stamps once the player has
    // read the day's notices.
    private void StampWhatWasEarned(Player player)
    {
        var cards = CardsOf(player);
        var tutorialEnd = player.State<TutorialProgress>().EndTime;
        if (cards.EarnedAt == 0 || tutorialEnd == 0) return;

        if (cards.EarnedAt - tutorialEnd < BeginnersTime.TotalMilliseconds)
            Stamp(player, cards.Beginner, tables.Beginner, "mail.beginner");
        var month = GameCalendar.NumberOf(Period.GameMonth, cards.EarnedAt);
        Stamp(player, player.StateOf<MonthsCards>(month).Special, tables.SpecialAt(cards.EarnedAt), "mail.special");
        cards.EarnedAt = 0;
    }

    private void Stamp(Player player, BonusCard card, List<Gift> giftsByDay, string letterKey)
    {
        var earnedAt = CardsOf(player).EarnedAt;
        if (card.LastStamped >= GameCalendar.StartOf(Period.GameDay, earnedAt)) return;

        var isMailed = TryMail(player, giftsByDay, card.Stamps + 1, letterKey);
        if (!isMailed) return;

        card.Stamps++;
        card.LastStamped = earnedAt;
    }

    private bool TryMail(Player player, List<Gift> giftsByDay, int day, string letterKey)
    {
        if (day > giftsByDay.Count) return false;

        post.Send(player, post.LetterOf(letterKey, day), [giftsByDay[day - 1]]);
        return true;
    }
}
