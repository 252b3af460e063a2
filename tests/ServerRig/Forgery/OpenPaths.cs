namespace Yorunami.ServerRig;

/// <summary>The exceptions to "the caller is logged in, and names nobody but themselves".</summary>
public static class OpenPaths
{
    /// <summary>A client needs them before it has logged in. Those about an account ask for a secret of their own.</summary>
    public static IReadOnlyList<string> All { get; } =
    [
        ApiPaths.GET_SERVICE_IP, ApiPaths.CHECK_SERVICE, ApiPaths.PLAYER_CHECK_USER_NAME, ApiPaths.PLAYER_REGISTER,
        ApiPaths.PLAYER_LOGIN, ApiPaths.SNS_CHECK, ApiPaths.GET_CHANGE_MOBILE_LEADCODE, ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE,
        ApiPaths.DEVICE_CHANGE_VERIFY,
    ];

    /// <summary>Their "playerId" is whom they ask about.</summary>
    public static IReadOnlyList<string> AboutAnother { get; } =
        ["/player/overview", "/pvp/playerDetail", "/society/getPlayerAndMainUnit", "/society/agree"];
}
