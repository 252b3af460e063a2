using System.Reflection;

namespace Yorunami.ServerRig;

/// <summary>Tells where the requests of each path are forged: on the tour, or in a test of their own.</summary>
public static class PathsToForge
{
    /// <summary>
    /// The paths whose requests are forged in a test, because on the tour they are never granted, or only by chance.
    /// </summary>
    public static IReadOnlyList<string> Rare { get; } =
    [
        ApiPaths.ARENA_REFRESH_ENEMY_DATALIST, ApiPaths.BATTLE_DEFEAT_SPECIAL, ApiPaths.GACHA_REQUEST_FOR_TUTORIAL,
        ApiPaths.LOGIN_BONUS_DAILY, ApiPaths.CHAT_JOIN_WITH_ROOM_ID, ApiPaths.SEND_IOS_PRODUCT_INFO,
        ApiPaths.SET_TUTORIAL_INFO_VALUE, ApiPaths.RaidEventGetOpenStatus, ApiPaths.GUILD_DELETE_DYNAMIC_MESSAGE,
        ApiPaths.CHECK_SERVICE, ApiPaths.DISCOUNT_REFRESH_NATURALLY, ApiPaths.PVP_SEND_DEATH_STATUS,
    ];

    /// <summary>The paths that no player may use: the server has no handler for them, or only serves official accounts.</summary>
    public static IReadOnlyList<string> NeverGranted { get; } =
    [
        "", ApiPaths.ARENA_OPEN_STANDBY_UI, ApiPaths.CHARGE_VERIFY, ApiPaths.GUILD_SEARCH_GUILD_MEMBER,
        ApiPaths.GUILD_UPDATE_GUILD_MSESSAGE, ApiPaths.CHAT_SEND_OFFOICIAL_MESSAGE, ApiPaths.CHAT_SEND_ARTIST_LOGINED,
    ];

    public static IReadOnlyList<string> All { get; } =
        [.. typeof(ApiPaths).GetFields(BindingFlags.Public | BindingFlags.Static).Select(path => (string)path.GetValue(null)!)];

    /// <summary>The paths whose requests are forged on the tour.</summary>
    public static IEnumerable<string> OnTour => All.Except(Rare).Except(NeverGranted);
}
