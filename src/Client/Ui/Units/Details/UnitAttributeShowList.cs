namespace Yorunami.Client;

/// <summary>Shows a unit's stats, and what the discs add to them, in all <see cref="StatRow"/> objects below this one.</summary>
public sealed class UnitAttributeShowList : Component
{
    // The language keys of the stats' names, in the order of UnitStat.
    private static readonly string[] titleStrAry =
        ["leixing", "zhongzu", "tili", "gongji", "moli", "fangyu", "shudu", "dikang", "yun"];

    public GameImage? typeIcon, raceIcon;
    public Text? typeTxt, raceTxt;
    public string titleEnd = ":";

    public UserUnitData? data { get; private set; }

    private List<StatRow> Rows => field ??= Owner.GetAllInTree<StatRow>(includeInactive: true);

    public void SetData(UserUnitData? unit)
    {
        data = unit;
        if (unit is null) EngineLog.Warning("魔灵数据有误");
        ShowAttribute();
    }

    public void ShowAttribute()
    {
        if (data is null) return;

        // The unit's discs may have changed since the stats were computed.
        data.UIRefreshDiscUnit();
        Show(data);
        if (data.mUnitData is null) return;
        if (raceIcon != null) UIIconFactory.GetUnitPhyleIconOfRace(data.mUnitId, raceIcon);
        if (typeIcon != null) UIIconFactory.GetUnitTypeIconOfType(data.mUnitId, typeIcon);
    }

    /// <summary>Empties the rows. When this object is next enabled, they show the unit again.</summary>
    public void ClearAll() => Show(null);

    protected override void OnCreated() =>
        Rows.ForEach(row => row.title?.Value = LanguageManager.Get(titleStrAry[(int)row.stat]) + titleEnd);

    protected override void OnEnabled() => ShowAttribute();

    private void Show(UserUnitData? unit)
    {
        foreach (var row in Rows) row.Show(unit);
        typeTxt?.Value = unit is null ? "" : StatRow.TextsOf(unit, UnitStat.Type).Value;
        raceTxt?.Value = unit is null ? "" : StatRow.TextsOf(unit, UnitStat.Race).Value;
    }
}
