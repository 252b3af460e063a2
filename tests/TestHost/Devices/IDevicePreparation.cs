namespace Yorunami.TestHost;

/// <summary>
/// What one feature has left on a prepared player's device: preferences, entries of the cache. Every class of this project
/// that implements it is found, and runs before the game's first frame, when the account is already stored.
/// </summary>
internal interface IDevicePreparation
{
    void Prepare(PreparedAccount account);
}
