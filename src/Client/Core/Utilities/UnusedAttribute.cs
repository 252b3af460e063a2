namespace Yorunami.Client;

/// <summary>Tells the lint that nothing in the game uses this, and why. It stays because its name is given.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class, Inherited = false)]
public sealed class UnusedAttribute(string why) : Attribute
{
    public string Why => why;
}
