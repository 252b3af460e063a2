namespace Yorunami.Server;

internal sealed class StallTables(GameTables tables)
{
    /// <summary>What is handed out at each of the stall's hours, from 1.</summary>
    public Dictionary<int, (int Id, Gift Gift)> Treats => field ??=
        tables.Rows("Master/m_gaybar", row => (row.Int("time_index"), (row.Int("id"), Gift.Read(row)))).ToDictionary();
}
