namespace Yorunami.Server;

/// <param name="MasterId">Of a unit, a disc or an item.</param>
internal sealed record Gift(GiftKind Kind, int MasterId, int Amount)
{
    public static Gift Read(TableReader row) => new((GiftKind)row.Int("m_resource_type_id"), row.Int("m_id"), row.Int("amount"));
}
