namespace Yorunami.Client;

/// <summary>
/// The name of the column from which a member is filled, if the member itself has another name. If several columns fill the
/// member, this is the first of them. <see cref="DataBaseAuto.DecodeAtt"/> finds the column by this name. Other records find
/// their columns by number, and a lint checks that the names fit.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AttName(string filedName) : Attribute
{
    public string FiledName { get; } = filedName;
}
