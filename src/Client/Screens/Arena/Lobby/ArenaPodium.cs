namespace Yorunami.Client;

/// <summary>The leaders of the week's first three teams.</summary>
public sealed class ArenaPodium : Component
{
    [Wired] public List<FigureStand> stands = [];
    [Wired] public List<Text> names = [], points = [];

    public void Show(IReadOnlyList<ArenaRankPlayerData> ranking)
    {
        foreach (var (index, stand) in stands.Index())
        {
            var row = ranking.ElementAtOrDefault(index);
            stand.Show(row?.unitList.Find(unit => unit is not null)?.structureData);
            stand.Keep(index < 2 ? FigureStates.Win2 : FigureStates.Win);
            names[index].Value = row?.name ?? "";
            points[index].Value = row is null ? "" : LanguageManager.Get("arenaPoints", row.point);
        }
    }
}
