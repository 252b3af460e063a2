namespace Yorunami.Server;

/// <summary>A kind of raid boss, which is a row of the table.</summary>
/// <param name="Cost">The penlights that a fight costs.</param>
/// <param name="Seconds">The length of a fight.</param>
/// <param name="GuildPoints">The points that the guild gets when the boss is calmed.</param>
/// <param name="After">The id of the quest whose story the boss would give away, or 0.</param>
internal sealed record BossKind(
    int Id, string Name, bool IsRare, int Hp, int Cost, int Seconds, int GuildPoints, int After,
    BossKind.Pay Finding, BossKind.Pay Attacking, BossKind.Pay Calming)
{
    /// <summary>The name that people use for the boss, without the programme in which it appears.</summary>
    public string Nickname => Name.Split('・')[^1];

    public static BossKind Read(TableReader row) => new(
        row.Int("id"), row["name"], row.Int("is_rare") == 1, row.Int("hp"), row.Int("mission_en"),
        row.Int("battle_duration_seconds"), row.Int("society_pt"), row.Int("after_m_quest_id"),
        PayFor("find", row), PayFor("attack", row), PayFor("kill", row));

    private static Pay PayFor(string action, TableReader row) =>
        new(row.Int($"{action}_personal_pt"), Gift.Parse(row[$"{action}_reward"]));

    /// <summary>
    /// What a player gets for finding, attacking or calming a boss: points at once, and a reward as soon as the boss is calmed.
    /// </summary>
    public sealed record Pay(int Points, List<Gift> Reward);
}
