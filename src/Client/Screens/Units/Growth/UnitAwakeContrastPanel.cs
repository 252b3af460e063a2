namespace Yorunami.Client;

/// <summary>Shows a unit's stats before and after it grows. Their colours tell whether they rise or fall.</summary>
public sealed class UnitAwakeContrastPanel : Component
{
    [Wired] public List<ContrastRow> rows = [];
    public UnitContrastType showType;

    /// <summary>
    /// The colours of the stats before the growth, of stats that fall and of stats that rise. These are for a dark background. A
    /// template can set others.
    /// </summary>
    public Color leftColor = UIColorManager.OrangeF8D200, downColor = Color.FromRgb(0x00EAFF), upColor = Color.FromRgb(0xFF4800);

    /// <summary>The unit before it grows.</summary>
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

        // Until the player has chosen materials, the unit wouldn't change. So the same stats are shown on both sides.
        SetNextUnit(value);
    }

    /// <summary>Shows the stats before the unit grows.</summary>
    public void ShowCompose()
    {
        foreach (var row in rows)
        {
            row.Owner.SetActive(true);
            row.ShowBefore(data, leftColor);
        }
    }

    public void ShowAwake()
    {
        ShowCompose();

        // After an awakening, only a stat that rises is shown as a gain.
        if (data is not null) ShowAfter(UnitAwakeUI.AwakenedFormOf(data), whenEqual: downColor);
    }

    public void SetNextUnit(UserUnitData value) => ShowAfter(value, whenEqual: leftColor);

    public void ClearRightMsg() => rows.ForEach(row => row.ShowAfter(null, leftColor));

    public void ClearAll()
    {
        data = null;
        newData = null;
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
            var color = change switch { > 0 => upColor, < 0 => downColor, _ => whenEqual };
            row.ShowAfter(unit, color, change);
        }
    }
}
