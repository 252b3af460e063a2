using System.Globalization;

namespace Yorunami.Server;

/// <summary>An amount of one thing, as a part of a reward or as a price.</summary>
/// <param name="MasterId">The id of the unit, disc or item in its table, or 0 for everything else.</param>
internal sealed record Gift(GiftKind Kind, int MasterId, int Amount)
{
    public static Gift Gold(int amount) => new(GiftKind.Gold, 0, amount);

    /// <summary>As a reward, these are free crystals. As a price, paid crystals count as well.</summary>
    public static Gift Crystals(int amount) => new(GiftKind.FreeCrystals, 0, amount);

    public static Gift GachaPoints(int amount) => new(GiftKind.GachaPoints, 0, amount);

    public static Gift Medals(int amount) => new(GiftKind.Medals, 0, amount);

    public static Gift FestivalCoins(int amount) => new(GiftKind.FestivalCoins, 0, amount);

    public static Gift Item(int id, int amount = 1) => new(GiftKind.Item, id, amount);

    public static Gift Unit(int masterId) => new(GiftKind.Unit, masterId, 1);

    public static Gift Read(TableReader row) => new((GiftKind)row.Int("m_resource_type_id"), row.Int("m_id"), row.Int("amount"));

    /// <summary>Reads a reward in which each gift is written "type-id-amount", with "|" between them.</summary>
    public static List<Gift> Parse(string reward) =>
        [.. reward.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(ParseOne)];

    public static List<Gift> AddUp(IEnumerable<Gift> gifts) =>
    [
        .. gifts.GroupBy(gift => (gift.Kind, gift.MasterId))
            .Select(same => same.First() with { Amount = same.Sum(gift => gift.Amount) }),
    ];

    public JsonObject ToJson() => new() { ["mResourceTypeId"] = (int)Kind, ["mId"] = MasterId, ["amount"] = Amount };

    private static Gift ParseOne(string gift)
    {
        var numbers = gift.Split('-').Select(part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return numbers is [var kind, var id, var amount]
            ? new((GiftKind)kind, id, amount)
            : throw new FormatException($"\"{gift}\" is not type-id-amount.");
    }
}
