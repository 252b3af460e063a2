namespace Yorunami.TestHost;

/// <summary>
/// Puts on a prepared player's device what one feature would have stored there in earlier runs, such as preferences and cache
/// entries. Every class of this project that implements this interface is found by itself. It runs before the game's first
/// frame, when the account is already stored on the device.
/// </summary>
internal interface IDevicePreparation
{
    void Prepare(PreparedAccount account);
}
