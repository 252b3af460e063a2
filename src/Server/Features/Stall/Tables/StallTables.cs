namespace Yorunami.Server;

internal sealed class StallTables(GameTables tables)
{
    /// <summary>The gift for each time that the stall opens in a day, by the number of the opening from 1 on.</summary>
    public Dictionary<int, (int Id, Gift Gift)> Treats => field ??=
        tables.Rows("Master/m_gaybar", row => (row.Int("time_index"), (row.Int("id"), Gift.Read(row)))).ToDictionary();
}
