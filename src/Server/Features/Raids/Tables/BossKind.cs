namespace Yorunami.Server;

/// <summary>A raid boss as the table has it.</summary>
/// <param name="Cost">Penlights a fight.</param>
/// <param name="Seconds">The length of a fight.</param>
/// <param name="After">The quest whose story it would give away; 0 for most.</param>
internal sealed record BossKind(
    int Id, string Name, bool IsRare, int Hp, int Cost, int Seconds, int GuildPoints, int After,
    BossKind.Pay Finding, BossKind.Pay Attacking, BossKind.Pay Calming)
{
    /// <summary>As people call it, without the programme that it comes in.</summary>
    public string Nickname => Name.Split('・')[^1];

    public static BossKind Read(TableReader row) => new(
        row.Int("id"), row["name"], row["is_rare"].ToLowerInvariant() is "1" or "true", row.Int("hp"), row.Int("mission_en"),
        row.Int("battle_duration_seconds"), row.Int("society_pt"), row.Int("after_m_quest_id"),
        PayFor("find", row), PayFor("attack", row), PayFor("kill", row));

    private static Pay PayFor(string deed, TableReader row) =>
        new(row.Int($"{deed}_personal_pt"), Gift.Parse(row[$"{deed}_reward"]));

    /// <summary>The points come at once, the reward when the boss is calmed.</summary>
    public sealed record Pay(int Points, List<Gift> Reward);
}
