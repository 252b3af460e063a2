namespace Yorunami.ServerRig;

/// <summary>
/// What one feature gives to prepared players. Every class of this project that implements it is found, and runs after
/// <see cref="Career"/>, in the order of their names.
/// </summary>
internal interface IPreparation
{
    void Prepare(Draft draft);
}
