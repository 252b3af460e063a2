namespace Yorunami.Client;

/// <summary>
/// The account for which requests are sent: that of the player who is logged in or, before the login, the one that is stored on
/// the device.
/// </summary>
internal static class SendingAccount
{
    public static string PlayerId =>
        LoggedIn is { } player ? $"{player.playerId}" : Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey);

    public static string SecretCode =>
        LoggedIn?.verificationCode ?? Cookies.GetInstance().GetUserLocalCacheByName("verificationCode");

    public static bool IsLoggedIn => LoggedIn is not null;

    private static PlayerData? LoggedIn => DataManage.GetInstance().playerData is { playerId: >= 1 } player ? player : null;
}
