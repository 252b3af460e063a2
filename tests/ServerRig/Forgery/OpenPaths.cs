namespace Yorunami.ServerRig;

/// <summary>The paths of requests that may come without a login, or name another player than the caller.</summary>
public static class OpenPaths
{
    /// <summary>
    /// The requests that a client sends before it has logged in. Those that concern an account need a secret of their own.
    /// </summary>
    public static IReadOnlyList<string> All { get; } =
    [
        ApiPaths.GET_SERVICE_IP, ApiPaths.CHECK_SERVICE, ApiPaths.PLAYER_CHECK_USER_NAME, ApiPaths.PLAYER_REGISTER,
        ApiPaths.PLAYER_LOGIN, ApiPaths.SNS_CHECK, ApiPaths.GET_CHANGE_MOBILE_LEADCODE, ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE,
        ApiPaths.DEVICE_CHANGE_VERIFY,
    ];

    /// <summary>The requests whose "playerId" is not the caller, but a player about whom the caller asks.</summary>
    public static IReadOnlyList<string> AboutAnother { get; } =
        ["/player/overview", "/pvp/playerDetail", "/society/getPlayerAndMainUnit", "/society/agree"];
}
