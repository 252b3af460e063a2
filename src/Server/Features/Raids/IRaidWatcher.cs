namespace Yorunami.Server;

/// <summary>A feature that follows what happens to bosses, in the transaction in which it happens.</summary>
internal interface IRaidWatcher
{
    void OnCalled(Boss boss) { }

    /// <summary>It has lost HP, and is still there.</summary>
    void OnHurt(Boss boss) { }

    void OnCalmed(Boss boss);
}
