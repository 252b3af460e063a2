namespace Yorunami.Pack;

/// <summary>The loading screen's tips: the texts whose key is "tip.TYPE.NUMBER".</summary>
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
