namespace Yorunami.Client;

/// <summary>Whom a question is about.</summary>
public sealed class FriendInQuestion : Component
{
    [Wired] public GameImage face = null!;
    [Wired] public Text playerName = null!, motto = null!, rank = null!;
    [Wired] public UnitItem unit = null!;

    public static Func<SceneObject, SceneObject?> Of(FriendInfo player) =>
        parent => ResoucesManage.LoadPrefab<FriendInQuestion>(PrefabPaths.FRIEND_IN_QUESTION_PATH, parent)?.Show(player);

    private SceneObject Show(FriendInfo player)
    {
        UIIconFactory.GetUserIcon(player.snsIconUrl, face, player.gender);
        (playerName.Value, motto.Value) = (player.friendName, player.Motto);
        rank.Value = $"{LanguageManager.Get("rowRank")} {player.rank}";
        unit.SetUnitData(player.mainUnit);
        return Owner;
    }
}
