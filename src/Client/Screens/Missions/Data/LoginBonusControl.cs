namespace Yorunami.Client;

/// <summary>The rules of the login day. The server sets the hour at which days change.</summary>
public static class LoginBonusControl
{
    private static DataManage Store => DataManage.GetInstance();

    public static bool IsCompleteTutorial() => Store.playerData is { tutorialEndTime: > 0 };

    /// <summary>Whether a new login day has begun since the player logged in.</summary>
    public static bool IsNewDayCome() => IsAnotherDay(Store.playerData?.lastLogin);

    /// <summary>Whether the login before this one was on another login day.</summary>
    public static bool IsFirstLogin() => IsAnotherDay(Store.playerData?.historyLoginTime);

    /// <summary>Runs when the day's notices have been read, once in a run.</summary>
    public static void checkLoginBonus()
    {
        if (!IsCompleteTutorial() || DataManage.Player.lastLogin == 0 || !IsFirstLogin() || Store.isReceivekLoginBonus) return;
        Store.isReceivekLoginBonus = true;
        EngineEventManager.Post(EngineEventType.LOGIN_BONUS_COMPLETE_EVENT);
    }

    private static bool IsAnotherDay(long? login)
    {
        if (login is null || Store.systemInfoData is not { } parameters) return false;
        return DayOf(FriendManager.GetDateTimeBySeconds(login.Value)) != DayOf(GlobalManager.GetInstance().NowDateTime);

        DateTime DayOf(DateTime time) => time.AddMinutes(-parameters.loginBounsMinutes).Date;
    }
}
