/*
 * Collects rewards in two tables that grow together: one row for the reward itself and one for
 * each thing in it. The constructor enters the rows of rewards.csv, then QuestTables calls Add for
 * its quests, so Tables is complete only after that.
 */
namespace Yorunami.Pack;

/// <summary>Makes the table of rewards and that of their contents, from rewards.csv and from what the quests add.</summary>
internal sealed class RewardTables
{
    /// <summary>Types of things that a reward can contain, as the tables number them.</summary>
    public const int Item = 30, Gold = 64, Experience = 66, GachaPoints = 67, FreeCrystals = 79;

    private readonly DerivedTable rewards = new("Master/m_reward"), contents = new("Master/m_reward_detail");

    public RewardTables(WorldSources world)
    {
        foreach (var reward in world["rewards"])
        {
            var parts = reward["rewards"].Split('|').Select(part => PartOf(reward, part));
            Add(reward.Int("id"), reward["name"], reward["description"], reward["picture"], [.. parts]);
        }
    }

    public DerivedTable[] Tables => [rewards, contents];

    /// <summary>
    /// Returns the given id so that a caller can write it straight into its own column.
    /// </summary>
    public int Add(int id, string name, string description, string picture, params (int Type, int Id, int Amount)[] parts)
    {
        rewards.Add(new { id, name, description, image_resource_name = picture, is_package = parts.Length > 1 });
        foreach (var (place, part) in parts.Index())
        {
            // The id runs on through all rewards, while reward_index starts again at 1 in each.
            contents.Add(new
            {
                id = contents.Count + 1, m_reward_id = id, reward_index = place + 1,
                m_resource_type_id = part.Type, m_id = part.Id, amount = part.Amount, is_rare = false,
            });
        }
        return id;
    }

    private static (int Type, int Id, int Amount) PartOf(SourceRow reward, string text)
    {
        // A word that isn't a number becomes -1, which no part of the pattern accepts. "79-0-30"
        // passes as 30 free crystals, since only the middle number may be 0.
        const int noNumber = -1;
        var numbers = text.Split('-').Select(word => int.TryParse(word, out var number) ? number : noNumber).ToArray();
        if (numbers is [> 0 and var type, >= 0 and var id, > 0 and var amount]) return (type, id, amount);
        throw reward.Fault($"'{text}' is not type-id-amount");
    }
}
