/*
 * Fills an offer from its row by column position and keeps the product as two numbers, a resource
 * type and an id, which mDiscProduct and mUnitProduct turn into a master record only when they are
 * read, so decoding itself needs no other table.
 */
namespace Yorunami.Client;

/// <summary>An offer of the time sale.</summary>
public sealed class MDiscontShop : MDataCache
{
    private const int Gold = 5;

    public int id { get; private set; }
    public string name { get; private set; } = "";
    public string description { get; private set; } = "";
    public string image_resource_name { get; private set; } = "";
    public int price { get; private set; }
    [AttName("m_resource_type_id")] public int m_resource_type_id_product { get; private set; }
    [AttName("m_id")] public int m_id_product { get; private set; }
    public int amount { get; private set; }
    public int min_player_rank { get; private set; }
    public int max_player_rank { get; private set; }

    /// <summary>The higher this weight, the more often the offer is drawn.</summary>
    public int appearance_rate { get; private set; }

    /// <summary>
    /// Decode reads no currency from the row: each offer reports 5 here, and price is an amount of
    /// that currency.
    /// </summary>
    public int price_type => Gold;

    /// <summary>
    /// The id has a meaning only within its resource type, so the type is compared first; for
    /// another type the result is null without a lookup.
    /// </summary>
    public MDisc? mDiscProduct =>
        m_resource_type_id_product == MResourceType.Disc ? MasterDataManage.GetMasterData<MDisc>(m_id_product) : null;

    public MUnit? mUnitProduct =>
        m_resource_type_id_product == MResourceType.Unit ? MasterDataManage.GetMasterData<MUnit>(m_id_product) : null;

    public override void Decode(TableReader row)
    {
        id = row.OptionalInt(0);
        name = row[1];
        description = row.MultilineText(2);
        image_resource_name = row[3];
        price = row.OptionalInt(4);
        m_resource_type_id_product = row.OptionalInt(5);
        m_id_product = row.OptionalInt(6);
        amount = row.OptionalInt(7);
        min_player_rank = row.OptionalInt(8);
        max_player_rank = row.OptionalInt(9);
        appearance_rate = row.OptionalInt(10);
        cacheKey = id;
    }
}
