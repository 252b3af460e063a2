namespace Yorunami.Client;

/// <summary>The rules of the login day.</summary>
public static class LoginBonusControl
{
    /// <summary>
    /// Whether a new login day has begun since the player logged in. The server sets the hour at which days change.
    /// </summary>
    public static bool IsNewDayCome()
    {
        if (DataManage.GetInstance() is not { playerData: { } player, systemInfoData: { } parameters })
            return false;
        return DayOf(FriendManager.GetDateTimeBySeconds(player.lastLogin)) != DayOf(GlobalManager.GetInstance().NowDateTime);

        DateTime DayOf(DateTime time) => time.AddMinutes(-parameters.loginBounsMinutes).Date;
    }
}
