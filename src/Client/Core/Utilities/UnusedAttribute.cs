namespace Yorunami.Client;

/// <summary>Marks a class or an event that nothing in the game uses, and says why. It stays because its name is given.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class, Inherited = false)]
public sealed class UnusedAttribute(string why) : Attribute
{
    public string Why => why;
}
