/*
 * Gives guild panels the current GuildManager and player, looked up at each use.
 */
namespace Yorunami.Client;

public abstract class GuildPanel : ListeningComponent
{
    protected static GuildManager Guilds => GuildManager.instance;

    protected static PlayerData player => DataManage.Player;
}
