using System.Globalization;

namespace Yorunami.Client;

// The rules of the login day, and which cards it begins with. The server sets the hour at which days change, and says
// whether their cards have been seen.
public sealed partial class LoginBonusControl
{
    private static readonly TimeSpan BeginnersTime = TimeSpan.FromDays(7);

    private static DataManage Store => DataManage.GetInstance();

    private static bool IsBeginner =>
        Store.greetings.Since(Greeting.BonusCards) - DataManage.Player.tutorialEndTime < BeginnersTime.TotalMilliseconds
        && DataManage.Player is { loginBonusBeginCount: < LoginBonusSpecailControl.Days, isReceiveTutorial: true };

    public static bool IsCompleteTutorial() => Store.playerData is { tutorialEndTime: > 0 };

    /// <summary>
    /// Whether a new login day has begun since this run greeted the player. A line that broke overnight may have logged in
    /// again on that day.
    /// </summary>
    public static bool IsNewDayCome() =>
        IsAnEarlierDay(Store.playerData?.lastLogin) || (Store.isReceivekLoginBonus && IsFirstLogin());

    /// <summary>Whether the login day's cards have yet to be shown.</summary>
    public static bool IsFirstLogin() => Store.greetings.Awaits(Greeting.BonusCards);

    /// <summary>Runs when the day's notices have been read, once in a run.</summary>
    public static void checkLoginBonus()
    {
        if (!IsCompleteTutorial())
        {
            Log.Warning("没有完成新手不能领每日奖励>>>2");
            return;
        }

        GreetingSeenApi.See(Greeting.Notices);
        if (DataManage.Player.lastLogin == 0 || !IsFirstLogin() || Store.isReceivekLoginBonus) return;
        Store.isReceivekLoginBonus = true;
        Store.greetings.Begin(Greeting.BonusCards);
        var (beginner, special) =
            (IsBeginner ? LoginBonusSpecailControl.BeginnersCard() : null, LoginBonusSpecailControl.SpecialCard());
        if (special is not null) sendGetLoginBonusSpecial();
        if (beginner is not null) sendGetLoginBonusBegin();
        if (beginner is null && special is null) OpenCard(fadesIn: true);
        else LoginBonusSpecailControl.OpenCards(beginner, special);
    }

    public static void sendGetLoginBonusSpecial() =>
        SceneConstant.networkController.Ask<LoginBonusSpecailApi>(request => request.Request());

    public static void sendGetLoginBonusBegin() =>
        SceneConstant.networkController.Ask<LoginBonusBeginApi>(request => request.Request());

    public static bool isCurrentMonth(string StartDt, string EndDt) => DateOf(StartDt) < Now && Now < DateOf(EndDt);

    /// <summary>The card is the login month's, which lasts into the night of the 1st.</summary>
    public static int getResetDay()
    {
        var day = DayOf(Now);
        return DateTime.DaysInMonth(day.Year, day.Month) - day.Day + 1;
    }

    /// <summary>A period's text is a pattern for the device's date: "yyyy-MM-01" is the first of every month.</summary>
    internal static DateTime DateOf(string period) =>
        DateTime.Parse(DateTimeExtension.Now.ToString(period, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    private static DateTime DayOf(DateTime time) => time.AddMinutes(-DataManage.Parameters.loginBounsMinutes).Date;

    // A later one is that of a clock which has been set back since, and no new day.
    private static bool IsAnEarlierDay(long? login) =>
        login is not null && Store.systemInfoData is not null
            && DayOf(GlobalManager.GetTime(login.Value)) < DayOf(Now);
}
