namespace Yorunami.Client;

/// <summary>The reward for the guilds up to a place in the raid's ranking.</summary>
public sealed class MRaidBossSocietyPtReward : DataBaseAuto
{
    public int ranking { get; private set; }
    public string rewards { get; private set; } = "";

    public List<AwardData> Awards => field ??= AwardData.GetDatasFromStr(rewards);
}
