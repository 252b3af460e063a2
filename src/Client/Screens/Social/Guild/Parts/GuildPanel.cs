namespace Yorunami.Client;

/// <summary>The base of the parts of the guild screen.</summary>
public abstract class GuildPanel : ListeningComponent
{
    protected static GuildManager Guilds => GuildManager.instance;

    protected static PlayerData player => DataManage.Player;
}
