namespace Yorunami.Client;

/// <summary>
/// Tells the lint that nothing in the game leads to this screen, or to this class that opens screens, and why. What it opens
/// needs no mark of its own.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class NoWayInAttribute(string why) : Attribute
{
    public string Why => why;
}
