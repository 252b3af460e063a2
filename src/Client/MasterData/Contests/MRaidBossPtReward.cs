/*
 * Pairs a number of points with its rewards.
 */
namespace Yorunami.Client;

public sealed class MRaidBossPtReward : DataBaseAuto
{
    public int pt { get; private set; }
    public string rewards { get; private set; } = "";

    /// <summary>
    /// Read this only after decoding, since the first parse is kept.
    /// </summary>
    public List<AwardData> Awards => field ??= AwardData.GetDatasFromStr(rewards);
}
