namespace Yorunami.Client;

/// <summary>Names the column from which <see cref="DataBaseAuto.DecodeAtt"/> fills a member.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AttName(string filedName) : Attribute
{
    public string FiledName { get; } = filedName;
}
