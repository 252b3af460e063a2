namespace Yorunami.Server;

/// <summary>A feature that does something of its own when a player wins a quest.</summary>
internal interface IQuestWatcher
{
    /// <param name="battleEnd">The battle's result as the client will get it, to which the feature may add.</param>
    void OnQuestWon(Player player, JsonObject battleEnd);
}
