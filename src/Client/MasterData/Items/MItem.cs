namespace Yorunami.Client;

public sealed class MItem : DataBase
{
    public const int GachaTicket = 3, UnitBoxExpansion = 5, DoubleExperience = 6, DoubleGold = 7;

    public int type { get; private set; }

    /// <summary>The colour of a gacha ticket: 0 for platinum, then red, blue, green, white and black.</summary>
    public int mElementId { get; private set; }

    public string imageResourceName { get; private set; } = "";

    /// <summary>
    /// Whether "take all presents" takes the item too. It leaves boosts in the box, since these start running when they are
    /// taken.
    /// </summary>
    public bool isGetAll => type is not (DoubleExperience or DoubleGold);

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        type = row.Int(1);
        mElementId = row.Int(2);
        name = row[3];
        description = row[4];
        imageResourceName = row[5];
        cacheKey = id;
    }
}
