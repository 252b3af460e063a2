namespace Yorunami.Client;

/// <summary>The week's first three teams, each by its leader, or by the next of its units who doesn't stand there yet.</summary>
public sealed class ArenaPodium : Component
{
    [Wired] public List<FigureStand> stands = [];
    [Wired] public List<Text> names = [], points = [];

    public void Show(IReadOnlyList<ArenaRankPlayerData> ranking)
    {
        foreach (var (index, stand) in stands.Index())
        {
            var row = ranking.ElementAtOrDefault(index);
            var (team, others) = (row?.unitList.FindAll(unit => unit is not null) ?? [], stands.Take(index).ToList());
            var face = team.Find(unit => !others.Exists(other => other.Shown == unit!.structureData)) ?? team.FirstOrDefault();
            stand.Show(face?.structureData);
            stand.Keep(index == 1 ? FigureStates.Win : FigureStates.Win2);
            names[index].Value = row?.name ?? "";
            points[index].Value = row is null ? "" : LanguageManager.Get("arenaPoints", row.point);
        }
    }
}
