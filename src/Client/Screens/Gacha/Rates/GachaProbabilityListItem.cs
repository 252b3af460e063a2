namespace Yorunami.Client;

/// <summary>Two units side by side, each with its rate.</summary>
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

    private static string GetElementStr(int element) => element is >= 1 and <= 5 ? $"{"火水風光闇"[element - 1]}" : "";
}
