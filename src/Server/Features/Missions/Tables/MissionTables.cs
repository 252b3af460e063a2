namespace Yorunami.Server;

internal sealed class MissionTables(GameTables tables)
{
    public Dictionary<int, Mission> Achievements => field ??= tables.ById("Master/m_achievement", Mission.Read);

    public Dictionary<int, Mission> Dailies => field ??= tables.ById("Master/m_achievement_daily", Mission.Read);

    public List<Merit> AchievementCounters => field ??= [.. Achievements.Values.Select(step => step.Counter).Distinct()];

    /// <summary>The first step of a chain whose reward the player hasn't taken yet, or null after the last one.</summary>
    public Mission? CurrentStep(int chain, IReadOnlySet<int> takenIds) =>
        Achievements.Values.Where(step => step.Chain == chain && !takenIds.Contains(step.Id)).MinBy(step => step.Target);
}
