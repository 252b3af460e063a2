using static Yorunami.Client.MasterDataManage;

namespace Yorunami.Client;

/// <summary>What the tables say about a reward of any kind.</summary>
/// <param name="Stars">0 unless it is a unit or a disc.</param>
/// <param name="SellPrice">In gold; none for what can't be sold.</param>
public sealed record RewardFacts(string Name, string Description, int Stars = 0, int? SellPrice = null)
{
    /// <summary>None when no table has it.</summary>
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
