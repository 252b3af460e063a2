namespace Yorunami.Client;

/// <summary>
/// Names the column from which a member is filled, or the first of several, if the member has another name.
/// <see cref="DataBaseAuto.DecodeAtt"/> finds the column by it. For records that read their columns by number, a lint checks it.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AttName(string filedName) : Attribute
{
    public string FiledName { get; } = filedName;
}
