using System.Globalization;

namespace Yorunami.Client;

// The rules of the login day, and which cards it begins with. The server sets the hour at which days change.
public sealed partial class LoginBonusControl
{
    private static readonly TimeSpan BeginnersTime = TimeSpan.FromDays(7);

    private static DataManage Store => DataManage.GetInstance();

    private static bool IsBeginner =>
        Now - GlobalManager.GetTime(DataManage.Player.tutorialEndTime) < BeginnersTime
        && DataManage.Player is { loginBonusBeginCount: < LoginBonusSpecailControl.Days, isReceiveTutorial: true };

    public static bool IsCompleteTutorial() => Store.playerData is { tutorialEndTime: > 0 };

    /// <summary>Whether a new login day has begun since the player logged in.</summary>
    public static bool IsNewDayCome() => IsAnotherDay(Store.playerData?.lastLogin);

    /// <summary>Whether the login before this one was on another login day.</summary>
    public static bool IsFirstLogin() => IsAnotherDay(Store.playerData?.historyLoginTime);

    /// <summary>Runs when the day's notices have been read, once in a run.</summary>
    public static void checkLoginBonus()
    {
        if (!IsCompleteTutorial())
        {
            Log.Warning("没有完成新手不能领每日奖励>>>2");
            return;
        }

        if (DataManage.Player.lastLogin == 0 || !IsFirstLogin() || Store.isReceivekLoginBonus) return;
        Store.isReceivekLoginBonus = true;

        // Taken before the requests, whose replies raise the counts while the cards are still being read.
        var (beginner, special) =
            (IsBeginner ? LoginBonusSpecailControl.BeginnersCard() : null, LoginBonusSpecailControl.SpecialCard());
        if (special is not null) sendGetLoginBonusSpecial();
        if (beginner is not null) sendGetLoginBonusBegin();
        if (beginner is null && special is null) OpenCard(fadesIn: true);
        else LoginBonusSpecailControl.OpenCards(beginner, special);
    }

    public static void sendGetLoginBonusSpecial() =>
        SceneConstant.networkController.AssemblyServiceApi<LoginBonusSpecailApi>().Request();

    public static void sendGetLoginBonusBegin() =>
        SceneConstant.networkController.AssemblyServiceApi<LoginBonusBeginApi>().Request();

    public static bool isCurrentMonth(string StartDt, string EndDt) => DateOf(StartDt) < Now && Now < DateOf(EndDt);

    public static int getResetDay() => DateTime.DaysInMonth(Now.Year, Now.Month) - Now.Day + 1;

    /// <summary>A period's text is a pattern for the device's date: "yyyy-MM-01" is the first of every month.</summary>
    internal static DateTime DateOf(string period) =>
        DateTime.Parse(DateTimeExtension.Now.ToString(period, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    private static DateTime DayOf(DateTime time) => time.AddMinutes(-DataManage.Parameters.loginBounsMinutes).Date;

    private static bool IsAnotherDay(long? login) =>
        login is not null && Store.systemInfoData is not null
            && DayOf(GlobalManager.GetTime(login.Value)) != DayOf(Now);
}
