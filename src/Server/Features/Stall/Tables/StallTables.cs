namespace Yorunami.Server;

internal sealed class StallTables(GameTables tables)
{
    /// <summary>The gift of each of the stall's hours, by the hour's number from 1 on.</summary>
    public Dictionary<int, (int Id, Gift Gift)> Treats => field ??=
        tables.Rows("Master/m_gaybar", row => (row.Int("time_index"), (row.Int("id"), Gift.Read(row)))).ToDictionary();
}
