using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A command of a live match. It tells the other clients all that they need to compute the same action.</summary>
public sealed class PVPData
{
    // The outcomes of the action, by attacker and defender. The format of a command demands this list. But it stays empty,
    // because each client computes the outcomes itself.
    private readonly OrderedDictionary<string, List<PVPParameters>> pvpParams = [];

    public int playerId { get; set; }

    /// <summary>The id of the unit that acts. For a union skill, the ids of all its members.</summary>
    public List<int> attackers { get; set; } = [];

    public List<int> defenders { get; set; } = [];

    /// <summary>The skill's id in the tables.</summary>
    public int skill { get; set; }

    public int randomSeed { get; set; }

    public static PVPData Of(BattleItem item) => new()
    {
        playerId = item.attacker.unitData.playerId,
        attackers = item.attacker is CombinationHeroLogic { unitLogicList: { } members }
            ? members.ConvertAll(member => member.unitId)
            : [item.attacker.unitId],
        defenders = item.defenders.ConvertAll(defender => defender.unitId),
        skill = item.attackerUseSkill.skillData.mSkillData.id,
        randomSeed = item.randomSeed,
    };

    public void AddPVPParameters(int defender, PVPParameters parameters)
    {
        pvpParams.TryAdd(KeyOf(defender), []);
        pvpParams[KeyOf(defender)].Add(parameters);
    }

    public PVPParameters? GetParam(int defender) => pvpParams.GetValueOrDefault(KeyOf(defender))?.FirstOrDefault();

    public void RemoveParam(int defender)
    {
        if (pvpParams.GetValueOrDefault(KeyOf(defender)) is { Count: > 1 } records) records.RemoveAt(0);
        else pvpParams.Remove(KeyOf(defender));
    }

    /// <exception cref="FormatException">A member is missing or has the wrong form.</exception>
    public void Decode(JsonObject dataDic)
    {
        attackers = [.. RequireArray(dataDic["attacker"]).Select(id => id.AsInt())];
        defenders = [.. RequireArray(dataDic["defenders"]).Select(id => id.AsInt())];
        skill = dataDic.Int("skill");
        randomSeed = dataDic.Int("randomSeed");
        playerId = dataDic.Int("playerId");
        foreach (var (key, records) in RequireObject(dataDic["pvpParams"]))
            pvpParams[key] = [.. RequireArray(records).Select(ParametersOf)];
    }

    public override string ToString()
    {
        var outcomes = new JsonObject();
        foreach (var (key, records) in pvpParams) outcomes[key] = ArrayOf(records.Select(record => record.ToJson()));
        return new JsonObject
        {
            ["attacker"] = ArrayOf(attackers.Select(id => (JsonNode)id)),
            ["defenders"] = ArrayOf(defenders.Select(id => (JsonNode)id)),
            ["skill"] = skill,
            ["randomSeed"] = randomSeed,
            ["pvpParams"] = outcomes,
            ["playerId"] = playerId,
        }.ToJsonString();
    }

    internal static JsonObject RequireObject(JsonNode? node) =>
        node as JsonObject ?? throw new FormatException("An object was expected.");

    private static JsonArray ArrayOf(IEnumerable<JsonNode> nodes) => [.. nodes];

    private static JsonArray RequireArray(JsonNode? node) =>
        node as JsonArray ?? throw new FormatException("A list was expected.");

    private static PVPParameters ParametersOf(JsonNode? node)
    {
        var parameters = new PVPParameters();
        parameters.Decode(RequireObject(node));
        return parameters;
    }

    private string KeyOf(int defender) => $"{attackers[0]}_{defender}";
}
