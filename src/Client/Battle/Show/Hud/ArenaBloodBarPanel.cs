/*
 * Fills the two team bars that the HUD owns and also uses for PVP, so both modes write to the same
 * objects.
 */
namespace Yorunami.Client;

public sealed class ArenaBloodBarPanel(TeamBar friend, TeamBar enemy)
{
    /// <summary>
    /// Reads the player's own side from DataManage at the time of the call, and leaves both teams'
    /// HP untouched.
    /// </summary>
    public void SetBloodBarPlayer(ArenaPlayerData opponent)
    {
        var player = DataManage.Player;
        friend.Name = player.name;
        friend.ArenaClass = player.arenaData.ClassName;
        friend.IconUrl = player.snsIconUrl;
        enemy.Name = opponent.name;
        enemy.ArenaClass = opponent.ClassName;
        enemy.IconUrl = opponent.snsIconUrl;
    }

    public void SetFriendHP(float now, float max) => friend.SetHp(now, max);

    public void SetEnemyHP(float now, float max) => enemy.SetHp(now, max);
}
