namespace Yorunami.Client;

/// <summary>The reward for reaching a number of personal raid points.</summary>
public sealed class MRaidBossPtReward : DataBaseAuto
{
    public int pt { get; private set; }
    public string rewards { get; private set; } = "";

    public List<AwardData> Awards => field ??= AwardData.GetDatasFromStr(rewards);
}
