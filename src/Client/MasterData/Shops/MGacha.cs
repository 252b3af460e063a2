namespace Yorunami.Client;

public sealed class MGacha : DataBase
{
    public int gachaType { get; private set; }
    public int priceType { get; private set; }
    public int mItemIdCost { get; private set; }
    public int price { get; private set; }
    public string startTime { get; private set; } = "";
    public string endTime { get; private set; } = "";
    public string imagePrefix { get; private set; } = "";
    public int mEffectId { get; private set; }
    public int gachaOrder { get; private set; }

    /// <summary>The probability of each star level, from one star on, joined by commas.</summary>
    public string probabilityDesc { get; private set; } = "";

    /// <summary>The names of the banner pictures.</summary>
    [AttName("banners")] public string[] url { get; private set; } = [];

    /// <summary>The ids of the featured units, joined by commas.</summary>
    public string mIdRepresentatives { get; private set; } = "";

    [AttName("title_banner")] public string gachaTitleBanner { get; private set; } = "";
    public string webPageUrl { get; private set; } = "";
    [AttName("is_show_limit_time")] public bool isShowLimiteTime { get; private set; }

    /// <summary>Whether the gacha gives ten units at once.</summary>
    public bool multipleFlg { get; private set; }

    /// <summary>The banner picture of each featured unit, by the unit's id as text.</summary>
    [AttName("unit_banners")] public Dictionary<string, string> bannerDir { get; private set; } = [];

    /// <summary>How many seconds a limited gacha still lasts. The game goes by <see cref="finalEndTime"/> instead.</summary>
    public int surSecend { get; init; }

    /// <summary>How often the player can still draw from the gacha, if it is limited.</summary>
    public int surCount { get; set; }

    /// <summary>
    /// The time to which the gacha's countdown runs. It is the end in the table, except for a limited gacha: that ends at
    /// another time for each player, so its end is set from outside.
    /// </summary>
    public DateTime finalEndTime
    {
        get
        {
            bool isUnset = field.Year <= 1;
            if (isUnset && !IsForBeginners) field = formatDateTime(endTime);
            return field;
        }
        set;
    }

    public bool IsForBeginners => gachaType == 2;

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        gachaType = row.Int(3);
        priceType = row.Int(4);
        mItemIdCost = row.OptionalInt(5);
        price = row.Int(6);
        startTime = DateText(row, 7);
        endTime = DateText(row, 8);
        imagePrefix = row[9];
        mEffectId = row.OptionalInt(10);
        gachaOrder = row.Int(11);
        probabilityDesc = row[12];
        url = row.List(13);
        mIdRepresentatives = row[14];
        bannerDir = row.Pairs(15);
        gachaTitleBanner = row[16];
        webPageUrl = row[17];
        isShowLimiteTime = row.OptionalNumberFlag(18);
        multipleFlg = row.ColumnCount > 19 && row.NumberFlag(19);
    }

    /// <summary>The chance for a unit with this many stars, in per cent and as the table writes it.</summary>
    public string RateOf(int stars) => probabilityDesc.Split(',').ElementAtOrDefault(stars - 1) ?? "0";

    public bool IsRunning(DateTime now) => formatDateTime(startTime) < now && now <= formatDateTime(endTime);

    // The text of a date. A wrong date makes the table fail here, and not every later query.
    private static string DateText(TableReader row, int column)
    {
        row.Date(column);
        return row[column];
    }
}
