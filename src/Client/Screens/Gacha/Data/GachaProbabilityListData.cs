using System.Globalization;

namespace Yorunami.Client;

/// <summary>A unit of a deck, and how likely one gacha is to bring it. Rates are in per cent.</summary>
public sealed class GachaProbabilityListData
{
    public GachaProbabilityListData(MGachaDeck entry, MGacha gacha)
    {
        (data, mUnitData) = (entry, MasterDataManage.GetMasterData<MUnit>(entry.mId));
        if (mUnitData is null) Log.Warning($"魔灵数据有误:{entry.mId}");
        else maxProbability = float.Parse(gacha.RateOf(mUnitData.StarLevel), CultureInfo.InvariantCulture);
    }

    public MGachaDeck data { get; }
    public MUnit? mUnitData { get; }

    /// <summary>Of all units with as many stars together.</summary>
    public float maxProbability { get; }

    public float probability { get; private set; }

    public string RateText => probability.ToString("0.###", CultureInfo.InvariantCulture) + "%";

    /// <summary>The units that the gacha can bring, by their stars. Decks go by currency, not by gacha.</summary>
    public static ILookup<int, GachaProbabilityListData> PoolOf(MGacha gacha)
    {
        var ranks = MasterDataManage.All<MGachaDeck>().Where(entry => entry.mGachaId == gacha.priceType)
            .Select(entry => new GachaProbabilityListData(entry, gacha)).Where(entry => entry.mUnitData is not null)
            .ToLookup(entry => entry.mUnitData!.StarLevel);
        foreach (var rank in ranks)
        {
            var weights = rank.Aggregate(0f, (sum, entry) => sum + entry.data.appearance);
            foreach (var entry in rank) entry.RefreshProbability(weights);
        }
        return ranks.SelectMany(rank => rank).Where(entry => entry.probability > 0).ToLookup(entry => entry.mUnitData!.StarLevel);
    }

    public void RefreshProbability(float weightOfRank) => probability = maxProbability * (data.appearance / weightOfRank);
}
