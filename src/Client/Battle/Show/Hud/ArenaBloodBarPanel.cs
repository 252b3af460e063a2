namespace Yorunami.Client;

/// <summary>The two team bars of an arena battle.</summary>
public sealed class ArenaBloodBarPanel(TeamBar friend, TeamBar enemy)
{
    public void SetBloodBarPlayer(ArenaPlayerData opponent)
    {
        var player = DataManage.Player;
        (friend.Name, friend.Standing, friend.IconUrl) = (player.name, player.arenaData.ClassName, player.snsIconUrl);
        (enemy.Name, enemy.Standing, enemy.IconUrl) = (opponent.name, opponent.ClassName, opponent.snsIconUrl);
    }

    public void SetFriendHP(float now, float max) => friend.SetHp(now, max);

    public void SetEnemyHP(float now, float max) => enemy.SetHp(now, max);
}
