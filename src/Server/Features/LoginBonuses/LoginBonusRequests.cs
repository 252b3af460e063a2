using System.Text.Json.Nodes;

namespace Yorunami.Server;

/// <summary>Mails the day's reward of each card, once a game day. A request that isn't due gives nothing.</summary>
internal sealed class LoginBonusRequests(BonusTables tables, PostOffice post) : Feature
{
    private static readonly TimeSpan BeginnersTime = TimeSpan.FromDays(7);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.LOGIN_BONUS_BEGIN, call => StampBeginnersCard(call.Player, call.Now));
        routes.Add(ApiPaths.LOGIN_BONUS_SPECIAL, call => StampSpecialCard(call.Player, call.Now));

        // The day's first login has stamped this card, so asking is never due.
        routes.Add(ApiPaths.LOGIN_BONUS_DAILY, _ => { });
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        playerMsg["noviceLoginCount"] = CardsOf(player).Beginner.Stamps;
        playerMsg["specialLoginCount"] = CardsOf(player).Special.Stamps;
    }

    public override void OnTurn(Player player, Period period)
    {
        if (period == Period.GameMonth)
        {
            MakeUpForMissedStamps(player);
            CardsOf(player).Special.Stamps = 0;
        }
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        MakeUpForMissedStamps(call.Player);
        if (isFirstOfDay)
        {
            CardsOf(call.Player).EarnedAt = call.Now;
            TryMail(call.Player, tables.DailyAt(call.Now), call.Player.LoginDaysOfMonth, "mail.daily");
        }
    }

    private static BonusCards CardsOf(Player player) => player.State<BonusCards>();

    // The client asks once the day's notices have been read. Whoever quits before that must not lose the stamps.
    private void MakeUpForMissedStamps(Player player)
    {
        var earnedAt = CardsOf(player).EarnedAt;
        if (earnedAt > 0 && player.State<TutorialProgress>().EndTime > 0)
        {
            StampBeginnersCard(player, earnedAt);
            StampSpecialCard(player, earnedAt);
            CardsOf(player).EarnedAt = 0;
        }
    }

    private void StampBeginnersCard(Player player, long time)
    {
        var tutorialEnd = player.State<TutorialProgress>().EndTime;
        if (tutorialEnd > 0 && time - tutorialEnd < BeginnersTime.TotalMilliseconds)
        {
            Stamp(player, CardsOf(player).Beginner, tables.Beginner, "mail.beginner", time);
        }
    }

    private void StampSpecialCard(Player player, long time) =>
        Stamp(player, CardsOf(player).Special, tables.SpecialAt(time), "mail.special", time);

    private void Stamp(Player player, BonusCard card, List<Gift> days, string letter, long time)
    {
        if (card.LastStamped < GameCalendar.StartOf(Period.GameDay, time) && TryMail(player, days, card.Stamps + 1, letter))
        {
            (card.Stamps, card.LastStamped) = (card.Stamps + 1, time);
        }
    }

    private bool TryMail(Player player, List<Gift> days, int day, string letter)
    {
        if (day > days.Count)
        {
            return false;
        }

        post.Send(player, post.LetterOf(letter, day), [days[day - 1]]);
        return true;
    }
}
