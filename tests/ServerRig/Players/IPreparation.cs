namespace Yorunami.ServerRig;

/// <summary>
/// Gives prepared players what they need for one feature. Every class of this project that implements this interface is found by
/// itself. These classes run after <see cref="Career"/>, sorted by name.
/// </summary>
internal interface IPreparation
{
    void Prepare(Draft draft);
}
