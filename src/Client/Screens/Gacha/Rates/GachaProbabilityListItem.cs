namespace Yorunami.Client;

/// <summary>A row in the gacha's list of probabilities. It shows two units side by side, each with its probability.</summary>
public sealed class GachaProbabilityListItem : Component
{
    [Wired] public Text leftTxt = null!, rightTxt = null!, leftRate = null!, rightRate = null!;
    [Wired] public ElementIcon leftElement = null!, rightElement = null!;
    [Wired] public Image stripe = null!;

    public void SetData(GachaProbabilityListData entry, bool isLeft)
    {
        var unit = entry.mUnitData!;
        var (name, rate, element) = isLeft ? (leftTxt, leftRate, leftElement) : (rightTxt, rightRate, rightElement);
        name.Value = $"★{unit.StarLevel} {GetElementStr(unit.mElementalId)} {unit.name}";
        rate.Value = entry.RateText;
        element.Show(unit.mElementalType);
    }

    private static string GetElementStr(int element) => element switch
    {
        1 => "火",
        2 => "水",
        3 => "風",
        4 => "光",
        5 => "闇",
        _ => "",
    };
}
