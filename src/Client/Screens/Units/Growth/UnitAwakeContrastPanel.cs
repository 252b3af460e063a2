namespace Yorunami.Client;

/// <summary>A unit's stats before and after it grows, coloured by whether they rise or fall.</summary>
public sealed class UnitAwakeContrastPanel : Component
{
    [Wired] public List<ContrastRow> rows = [];
    public UnitContrastType showType;

    /// <summary>These are for a dark ground.</summary>
    public Color leftColor = UIColorManager.OrangeF8D200, downColor = Color.FromRgb(0x00EAFF), upColor = Color.FromRgb(0xFF4800);

    public UserUnitData? data { get; private set; }
    public UserUnitData? newData { get; private set; }

    public void SetData(UserUnitData? value)
    {
        ClearAll();
        data = value;
        if (value is null) return;
        if (showType == UnitContrastType.Awake)
        {
            ShowAwake();
            return;
        }
        ShowCompose();
        SetNextUnit(value);
    }

    /// <summary>The values before.</summary>
    public void ShowCompose()
    {
        foreach (var row in rows)
        {
            row.Owner.SetActive(true);
            row.ShowBefore(data, leftColor);
        }
    }

    /// <summary>The values before, and those of the awakened form.</summary>
    public void ShowAwake()
    {
        ShowCompose();
        if (data is not null) ShowAfter(UnitAwakeUI.AwakenedFormOf(data), whenEqual: downColor);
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
        {
            var change = row.ValueOf(unit) - row.ValueOf(data);
            row.ShowAfter(unit, change > 0 ? upColor : change < 0 ? downColor : whenEqual, change);
        }
    }
}
