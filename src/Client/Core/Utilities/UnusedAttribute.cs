namespace Yorunami.Client;

/// <summary>Tells the lint that nothing in the game uses this name or class, and why it stands here all the same.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class, Inherited = false)]
public sealed class UnusedAttribute(string why) : Attribute
{
    public string Why => why;
}
