namespace Yorunami.Pack;

/// <summary>Rewards and their lines: those of rewards.csv, and those that the quests add.</summary>
internal sealed class RewardTables
{
    public const int Experience = 66, RequestPoints = 67, FreeCrystals = 79;

    private readonly DerivedTable rewards = new("Master/m_reward"), lines = new("Master/m_reward_detail");

    public RewardTables(WorldSources world)
    {
        foreach (var reward in world["rewards"])
            Add(reward.Int("id"), reward["name"], reward["description"], reward["picture"], [.. LinesOf(reward)]);
    }

    public DerivedTable[] Tables => [rewards, lines];

    public int Add(int id, string name, string description, string picture, params (int Type, int Id, int Amount)[] contents)
    {
        rewards.Add(new { id, name, description, image_resource_name = picture, is_package = contents.Length > 1 });
        foreach (var (place, line) in contents.Index())
        {
            lines.Add(new
            {
                id = lines.Count + 1, m_reward_id = id, reward_index = place + 1,
                m_resource_type_id = line.Type, m_id = line.Id, amount = line.Amount, is_rare = false,
            });
        }
        return id;
    }

    private static IEnumerable<(int, int, int)> LinesOf(SourceRow reward) => reward["rewards"].Split('|').Select(line =>
        line.Split('-').Select(part => int.TryParse(part, out var number) ? number : -1).ToArray()
            is [> 0 and var type, >= 0 and var id, > 0 and var amount]
            ? (type, id, amount)
            : throw reward.Fault($"'{line}' is not type-id-amount"));
}
