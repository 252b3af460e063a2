using System.Globalization;

namespace Yorunami.Client;

// When a new day of the game begins, and which stamp cards it brings. The server decides at which hour a day begins, and tells
// whether the player has seen the day's cards.
public sealed partial class LoginBonusControl
{
    private static readonly TimeSpan BeginnersTime = TimeSpan.FromDays(7);

    private static DataManage Store => DataManage.GetInstance();

    private static bool IsBeginnersCardDue
    {
        get
        {
            var cardsDueSince = Store.greetings.Since(Greeting.BonusCards);
            var isBeginner = cardsDueSince - DataManage.Player.tutorialEndTime < BeginnersTime.TotalMilliseconds;
            var hasFinishedTutorial = DataManage.Player.isReceiveTutorial;
            var isCardFull = DataManage.Player.loginBonusBeginCount >= LoginBonusSpecailControl.Days;
            return isBeginner && hasFinishedTutorial && !isCardFull;
        }
    }

    public static bool IsCompleteTutorial() => Store.playerData is { tutorialEndTime: > 0 };

    /// <summary>Whether a new day has begun since the player saw the last day's stamp cards.</summary>
    public static bool IsNewDayCome()
    {
        if (IsAnEarlierDay(Store.playerData?.lastLogin)) return true;

        // The game may have reconnected after the new day had begun. Then the last login was today, and doesn't tell of the new
        // day. But if this game has shown stamp cards, and the server says that cards are due again, a new day must have begun.
        var hasShownCards = Store.isReceivekLoginBonus;
        var areNewCardsDue = IsFirstLogin();
        return hasShownCards && areNewCardsDue;
    }

    public static bool IsFirstLogin() => Store.greetings.Awaits(Greeting.BonusCards);

    /// <summary>
    /// Shows today's stamp cards if the player hasn't seen them yet, and asks the server for the stamps. Called when the player
    /// has read the day's notices.
    /// </summary>
    public static void checkLoginBonus()
    {
        if (!IsCompleteTutorial())
        {
            Log.Warning("没有完成新手不能领每日奖励>>>2");
            return;
        }

        GreetingSeenApi.See(Greeting.Notices);

        var isLastLoginUnknown = DataManage.Player.lastLogin == 0;
        var areCardsDue = IsFirstLogin();

        // On a new day the game restarts, and this is false again.
        var hasShownCards = Store.isReceivekLoginBonus;
        if (isLastLoginUnknown || !areCardsDue || hasShownCards) return;

        Store.isReceivekLoginBonus = true;
        Store.greetings.NoteShown(Greeting.BonusCards);

        // The cards show how today's stamp is added. So they are made before the server is asked for this stamp.
        var beginner = IsBeginnersCardDue ? LoginBonusSpecailControl.BeginnersCard() : null;
        var special = LoginBonusSpecailControl.SpecialCard();
        if (special is not null) sendGetLoginBonusSpecial();
        if (beginner is not null) sendGetLoginBonusBegin();

        if (beginner is null && special is null) OpenMonthsCard(fadesIn: true);
        else LoginBonusSpecailControl.OpenCards(beginner, special);
    }

    public static void sendGetLoginBonusSpecial() =>
        SceneConstant.networkController.Ask<LoginBonusSpecailApi>(request => request.Request());

    public static void sendGetLoginBonusBegin() =>
        SceneConstant.networkController.Ask<LoginBonusBeginApi>(request => request.Request());

    /// <summary>Whether the present time lies between a start and an end from the bonus tables.</summary>
    public static bool isCurrentMonth(string StartDt, string EndDt) => DateOf(StartDt) < Now && Now < DateOf(EndDt);

    /// <summary>
    /// In how many days the next month's card begins. The game's days and months begin some hours after midnight.
    /// </summary>
    public static int getResetDay()
    {
        var day = DayOf(Now);
        return DateTime.DaysInMonth(day.Year, day.Month) - day.Day + 1;
    }

    /// <summary>
    /// The start or the end of a period of the bonus tables. Its text is a pattern into which the device's date is written:
    /// "yyyy-MM-01" is the first day of the present month.
    /// </summary>
    internal static DateTime DateOf(string period) =>
        DateTime.Parse(DateTimeExtension.Now.ToString(period, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    private static DateTime DayOf(DateTime time) => time.AddMinutes(-DataManage.Parameters.loginBounsMinutes).Date;

    // Whether the last login was on an earlier day. If the last login was on a later day, the clock has been set back since then,
    // and no new day has begun.
    private static bool IsAnEarlierDay(long? login) =>
        login is not null && Store.systemInfoData is not null
            && DayOf(GlobalManager.GetTime(login.Value)) < DayOf(Now);
}
