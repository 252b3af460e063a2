namespace Yorunami.Client;

/// <summary>The header from which <see cref="DataBaseAuto.DecodeAtt"/> fills a member.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AttName(string filedName) : Attribute
{
    public string FiledName { get; } = filedName;
}
