using System.Globalization;

namespace Yorunami.Client;

/// <summary>A unit that a gacha can bring, and how likely it is. The probabilities are in per cent.</summary>
public sealed class GachaProbabilityListData
{
    public GachaProbabilityListData(MGachaDeck entry, MGacha gacha)
    {
        data = entry;
        mUnitData = MasterDataManage.GetMasterData<MUnit>(entry.mId);
        if (mUnitData is null) Log.Warning($"魔灵数据有误:{entry.mId}");
        else maxProbability = float.Parse(gacha.RateOf(mUnitData.StarLevel), CultureInfo.InvariantCulture);
    }

    public MGachaDeck data { get; }
    public MUnit? mUnitData { get; }

    /// <summary>The probability that the gacha brings any of the units that have as many stars as this one.</summary>
    public float maxProbability { get; }

    public float probability { get; private set; }

    public string RateText => probability.ToString("0.###", CultureInfo.InvariantCulture) + "%";

    /// <summary>The units that a gacha can bring, grouped by their number of stars.</summary>
    public static ILookup<int, GachaProbabilityListData> PoolOf(MGacha gacha)
    {
        // All gachas that are paid with the same currency share one deck.
        var deck = MasterDataManage.All<MGachaDeck>().Where(entry => entry.mGachaId == gacha.priceType);
        var entries = deck.Select(entry => new GachaProbabilityListData(entry, gacha)).ToList();
        entries.RemoveAll(entry => entry.mUnitData is null);

        foreach (var rank in entries.GroupBy(entry => entry.mUnitData!.StarLevel))
        {
            var weightOfRank = rank.Sum(entry => (float)entry.data.appearance);
            foreach (var entry in rank) entry.RefreshProbability(weightOfRank);
        }

        return entries.Where(entry => entry.probability > 0).ToLookup(entry => entry.mUnitData!.StarLevel);
    }

    public void RefreshProbability(float weightOfRank) => probability = maxProbability * (data.appearance / weightOfRank);
}
