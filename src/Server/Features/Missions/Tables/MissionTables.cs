namespace Yorunami.Server;

internal sealed class MissionTables(GameTables tables)
{
    public Dictionary<int, Mission> Achievements => field ??= tables.ById("Master/m_achievement", Mission.Read);

    public Dictionary<int, Mission> Dailies => field ??= tables.ById("Master/m_achievement_daily", Mission.Read);

    public List<Merit> Counters => field ??= [.. Achievements.Values.Select(step => step.Counter).Distinct()];

    /// <summary>The step of its chain that a player with these rewards is at; none after the last.</summary>
    public Mission? CurrentStep(int chain, IReadOnlySet<int> taken) =>
        Achievements.Values.Where(step => step.Chain == chain && !taken.Contains(step.Id)).MinBy(step => step.Target);
}
