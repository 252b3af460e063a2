namespace Yorunami.Client;

/// <summary>A unit's stats with what its discs add. It fills whichever <see cref="StatRow"/> lie below it.</summary>
public sealed class UnitAttributeShowList : Component
{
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
        data.UIRefreshDiscUnit();
        Show(data);
        if (data.mUnitData is null) return;
        if (raceIcon != null) UIIconFactory.GetUnitPhyleIconOfRace(data.mUnitId, raceIcon);
        if (typeIcon != null) UIIconFactory.GetUnitTypeIconOfType(data.mUnitId, typeIcon);
    }

    public void ClearAll() => Show(null);

    protected override void OnCreated() =>
        Rows.ForEach(row => row.title?.Value = LanguageManager.Get(titleStrAry[(int)row.stat]) + titleEnd);

    // Discs may have changed while another tab was up.
    protected override void OnEnabled() => ShowAttribute();

    private void Show(UserUnitData? unit)
    {
        foreach (var row in Rows) row.Show(unit);
        typeTxt?.Value = unit is null ? "" : StatRow.TextsOf(unit, UnitStat.Type).Value;
        raceTxt?.Value = unit is null ? "" : StatRow.TextsOf(unit, UnitStat.Race).Value;
    }
}
