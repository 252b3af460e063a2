namespace Yorunami.Client;

/// <summary>A unit's stats before and after it grows, coloured by whether they rise or fall.</summary>
public sealed class UnitAwakeContrastPanel : Component
{
    [Wired] public List<ContrastRow> rows = [];
    public UnitContrastType showType;

    /// <summary>These are for a dark ground.</summary>
    public Color leftColor = UIColorManager.OrangeF8D200, downColor = Color.FromBytes(0, 234, 255), upColor = Color.FromBytes(255, 72, 0);

    public UserUnitData? data { get; private set; }
    public UserUnitData? newData { get; private set; }

    public void SetData(UserUnitData? value)
    {
        ClearAll();
        data = value;
        if (value is null) return;
        foreach (var row in rows)
        {
            row.Owner.SetActive(true);
            row.ShowBefore(value, leftColor);
        }
        if (showType == UnitContrastType.Compose) SetNextUnit(value);
        else ShowAfter(UnitAwakeUI.AwakenedFormOf(value), whenEqual: downColor);
    }

    public void SetNextUnit(UserUnitData value) => ShowAfter(value, whenEqual: leftColor);

    public void ClearRightMsg() => rows.ForEach(row => row.ShowAfter(null, leftColor));

    public void ClearAll()
    {
        data = newData = null;
        ClearRightMsg();
        foreach (var row in rows)
        {
            row.ShowBefore(null, leftColor);
            row.Owner.SetActive(false);
        }
    }

    private void ShowAfter(UserUnitData unit, Color whenEqual)
    {
        if (data is null) return;
        newData = unit;
        foreach (var row in rows)
            row.ShowAfter(unit, (row.ValueOf(unit) - row.ValueOf(data)) switch { > 0 => upColor, < 0 => downColor, _ => whenEqual });
    }
}
