namespace Yorunami.Client;

internal static class FriendInQuestion
{
    /// <summary>
    /// Returns a function that adds the player's name and face to a message box. It is for <see cref="MessageBoxData.inset"/>.
    /// </summary>
    public static Func<SceneObject, SceneObject?> Of(PlayerCard player) => parent =>
    {
        var plate = ResoucesManage.LoadPrefab<PlayerPlate>(PrefabPaths.FRIEND_IN_QUESTION_PATH, parent);
        plate?.Show(player);
        plate?.unit?.Owner.SetActive(player.MainUnit is not null);
        return plate?.Owner;
    };
}
