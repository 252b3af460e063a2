namespace Yorunami.Server;

/// <summary>A feature that has something to add when a quest is won.</summary>
internal interface IQuestWatcher
{
    /// <param name="battleEnd">The result as the client will get it.</param>
    void OnQuestWon(Player player, JsonObject battleEnd);
}
