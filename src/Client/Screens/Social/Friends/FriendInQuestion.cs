namespace Yorunami.Client;

/// <summary>Shows within a message box about which player it asks.</summary>
internal static class FriendInQuestion
{
    /// <summary>The function with which the box makes the player's plate.</summary>
    public static Func<SceneObject, SceneObject?> Of(PlayerCard player) => parent =>
    {
        var plate = ResoucesManage.LoadPrefab<PlayerPlate>(PrefabPaths.FRIEND_IN_QUESTION_PATH, parent);
        plate?.Show(player);
        plate?.unit?.Owner.SetActive(player.MainUnit is not null);
        return plate?.Owner;
    };
}
