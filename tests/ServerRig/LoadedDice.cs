namespace Yorunami.ServerRig;

/// <summary>For the server's dice: a chance of one in so many always comes true, or never.</summary>
public sealed class LoadedDice(bool isLucky) : Random
{
    public override int Next(int maxValue) => isLucky ? 0 : maxValue - 1;
}
