using System.Text.Json.Nodes;

namespace Yorunami.Server;

/// <summary>Mails the day's reward of each card, once a game day. A request that isn't due gives nothing.</summary>
internal sealed class LoginBonusRequests(BonusTables tables, PostOffice post) : Feature
{
    private static readonly TimeSpan BeginnersTime = TimeSpan.FromDays(7);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.LOGIN_BONUS_BEGIN, StampBeginnersCard);
        routes.Add(ApiPaths.LOGIN_BONUS_SPECIAL,
            call => Stamp(call, CardsOf(call.Player).Special, tables.SpecialAt(call.Now), "mail.special"));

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
            CardsOf(player).Special.Stamps = 0;
        }
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (isFirstOfDay)
        {
            TryMail(call.Player, tables.DailyAt(call.Now), call.Player.LoginDaysOfMonth, "mail.daily");
        }
    }

    private static BonusCards CardsOf(Player player) => player.State<BonusCards>();

    private void StampBeginnersCard(Call call)
    {
        var tutorialEnd = call.Player.State<TutorialProgress>().EndTime;
        if (tutorialEnd > 0 && call.Now - tutorialEnd < BeginnersTime.TotalMilliseconds)
        {
            Stamp(call, CardsOf(call.Player).Beginner, tables.Beginner, "mail.beginner");
        }
    }

    private void Stamp(Call call, BonusCard card, List<Gift> days, string letter)
    {
        if (card.LastStamped < GameCalendar.StartOf(Period.GameDay, call.Now)
            && TryMail(call.Player, days, card.Stamps + 1, letter))
        {
            (card.Stamps, card.LastStamped) = (card.Stamps + 1, call.Now);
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
