namespace Yorunami.Pack;

/// <summary>Makes the table of the loading screen's tips. Their texts have the keys "tip.TYPE.NUMBER".</summary>
internal static class TipsTable
{
    private const int SecondsShown = 5;

    public static DerivedTable Derive(WorldSources world)
    {
        var table = new DerivedTable("InitLoad/m_tips");
        foreach (var text in world["texts"])
        {
            if (text["key"].Split('.') is not ["tip", var type, _]) continue;

            table.Add(new
            {
                id = table.Count + 1, name = text["key"], type, duration_time = SecondsShown,
                title = text["title"], content = text["japanese"],
            });
        }
        return table;
    }
}
