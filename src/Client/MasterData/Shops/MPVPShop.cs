namespace Yorunami.Client;

/// <summary>An offer of the exchange shop.</summary>
public sealed class MPVPShop : MDataCache
{
    public int id { get; private set; }
    public int index { get; private set; }
    public string name { get; private set; } = "";
    public string description { get; private set; } = "";
    public string imageResourceName { get; private set; } = "";
    public string effectResourceName { get; private set; } = "";

    /// <summary>The price in medals.</summary>
    public int price { get; private set; }
    [AttName("m_resource_type_id")] public int mResourceTypeidProduct { get; private set; }
    [AttName("m_id")] public int mIdProduct { get; private set; }
    public int amount { get; private set; }

    public int givePosition { get; private set; }

    /// <summary>How often the player can buy the offer in each period, or 0 if there is no limit.</summary>
    public int limit { get; private set; }

    public int periodUnit { get; private set; }

    [AttName("start_time")] public DateTime effectiveStartTime { get; private set; }
    [AttName("end_time")] public DateTime effectiveEndTime { get; private set; }

    /// <summary>How the end of the offer is shown: 1 for a countdown, 2 for the date.</summary>
    [AttName("time_show_tag")] public int effectiveTimeShowTag { get; private set; }

    public PurchaseLimits Limits => new(LimitKind.Calendar, limit, (PeriodUnit)periodUnit);

    public override void Decode(TableReader row)
    {
        id = row.OptionalInt(0);
        index = row.OptionalInt(1);
        name = row[2];
        description = row[3];
        imageResourceName = row[4];
        effectResourceName = row[5];
        price = row.OptionalInt(6);
        mResourceTypeidProduct = row.OptionalInt(7);
        mIdProduct = row.OptionalInt(8);
        amount = row.OptionalInt(9);
        givePosition = row.OptionalInt(10);
        limit = row.OptionalInt(11);
        periodUnit = row.OptionalInt(12);
        effectiveStartTime = row.Date(13);
        effectiveEndTime = row.Date(14);
        effectiveTimeShowTag = row.OptionalInt(15);
        cacheKey = id;
    }
}
