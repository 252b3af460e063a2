namespace Yorunami.Server;

/// <summary>A feature that follows what happens to bosses. Its methods are called in the transaction of the change.</summary>
internal interface IRaidWatcher
{
    /// <summary>Called when a boss's finder has asked the guild for help.</summary>
    void OnCalled(Boss boss) { }

    /// <summary>Called when a boss has lost HP and is still there.</summary>
    void OnHurt(Boss boss) { }

    void OnCalmed(Boss boss);
}
