namespace Yorunami.Client;

/// <summary>
/// Shows the first three players of the week's ranking, each with the leader of their team. If that figure already stands there
/// for a better player, another unit of the team takes its place.
/// </summary>
public sealed class ArenaPodium : Component
{
    [Wired] public List<FigureStand> stands = [];
    [Wired] public List<Text> names = [], points = [];

    public void Show(IReadOnlyList<ArenaRankPlayerData> ranking)
    {
        foreach (var (index, stand) in stands.Index())
        {
            var row = ranking.ElementAtOrDefault(index);
            var figures = row?.unitList.OfType<UserUnitData>().Select(unit => unit.structureData).ToList() ?? [];
            var taken = stands.Take(index).Select(better => better.Shown).ToList();
            stand.Show(figures.Find(figure => !taken.Contains(figure)) ?? figures.FirstOrDefault());
            stand.Keep(index == 1 ? FigureStates.Win : FigureStates.Win2);
            names[index].Value = row?.name ?? "";
            points[index].Value = row is null ? "" : LanguageManager.Get("arenaPoints", row.point);
        }
    }
}
