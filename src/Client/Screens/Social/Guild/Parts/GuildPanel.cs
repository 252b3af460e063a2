namespace Yorunami.Client;

/// <summary>A part of the guild screen that listens to events for as long as it exists.</summary>
public abstract class GuildPanel : Component
{
    protected EventListeners Listeners { get; } = new();

    protected static GuildManager Guilds => GuildManager.instance;

    protected static PlayerData player => DataManage.Player;

    protected override void OnDestroyed() => Listeners.RemoveAll();
}
