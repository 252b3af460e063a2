namespace Yorunami.Client;

/// <summary>
/// Marks a screen that nothing in the game opens, and says why. A class that opens screens, but isn't used itself, can have this
/// mark too. Then the screens need none. The lint checks this.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class NoWayInAttribute(string why) : Attribute
{
    public string Why => why;
}
