using static Yorunami.Client.MasterDataManage;

namespace Yorunami.Client;

/// <summary>What the tables say about a reward.</summary>
/// <param name="Stars">The rarity of a unit or disc; 0 for any other reward.</param>
/// <param name="SellPrice">In gold. Null if the reward can't be sold.</param>
public sealed record RewardFacts(string Name, string Description, int Stars = 0, int? SellPrice = null)
{
    /// <summary>Null if no table has the reward.</summary>
    /// <param name="type">One of the values in <see cref="MResourceType"/>.</param>
    public static RewardFacts? Of(int type, int id) => type switch
    {
        MResourceType.Unit => GetMasterData<MUnit>(id) is { } unit
            ? new(unit.name, unit.description, unit.mUnitRarity.rairtyNum, unit.mUnitRarity.sellPrice)
            : null,
        MResourceType.Disc => GetMasterData<MDisc>(id) is { } disc
            ? new(disc.name, disc.description, disc.rarity, disc.sellPrice)
            : null,
        MResourceType.Item => GetMasterData<MItem>(id) is { } item ? new(item.name, item.description) : null,
        _ => GetMasterData<MResourceType>(type) is { } resource ? new(resource.name, resource.description) : null,
    };
}
