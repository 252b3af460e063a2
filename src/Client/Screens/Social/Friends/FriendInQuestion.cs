namespace Yorunami.Client;

/// <summary>Whom a question is about.</summary>
internal static class FriendInQuestion
{
    public static Func<SceneObject, SceneObject?> Of(PlayerCard player) => parent =>
    {
        var plate = ResoucesManage.LoadPrefab<PlayerPlate>(PrefabPaths.FRIEND_IN_QUESTION_PATH, parent);
        plate?.Show(player);
        plate?.unit?.Owner.SetActive(player.MainUnit is not null);
        return plate?.Owner;
    };
}
