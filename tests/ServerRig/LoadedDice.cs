namespace Yorunami.ServerRig;

/// <summary>A random generator for the server's dice, with which every chance comes true, or none does.</summary>
public sealed class LoadedDice(bool isLucky) : Random
{
    public override int Next(int maxValue) => isLucky ? 0 : maxValue - 1;
}
