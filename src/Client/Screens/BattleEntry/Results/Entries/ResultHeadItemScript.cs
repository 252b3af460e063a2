namespace Yorunami.Client;

/// <summary>
/// A unit that has fought, with its experience. The bar fills once for each level gained, the faster the more levels there are.
/// </summary>
public sealed class ResultHeadItemScript : Component
{
    [Wired] public UnitItem unitItem = null!;
    [Wired] public Image expBarRect = null!;
    [Wired] public Text remarkTxt = null!;
    [Wired] public SceneObject lvmaxImg = null!, levelUp = null!;

    /// <summary>The seconds that the bar takes for all levels together.</summary>
    public float animationTimer = 1;

    private BattleResultUnitData _dataValue = null!;

    // How far the bar moves in all: 1 for each level.
    private float totalLengthSize;
    private Tween? filling;

    public int unitLevel { get; private set; }

    public float getNowExpBarWidthSize => expBarRect.Fill;

    private UserUnitData Unit => _dataValue.unit;

    // Whether the unit has gained more levels than the bar has shown so far.
    private bool isLvUp => unitLevel < Unit.lv;

    public void setData(BattleResultUnitData value)
    {
        _dataValue = value;
        var before = Unit.Clone();
        before.lv = value.beforeLv;
        before.exp = value.beforeExp;
        unitItem.SetUnitData(Unit);
        remarkTxt.Value = $"EXP+{Unit.exp - value.beforeExp}";
        expBarRect.Fill = ProgressOf(before);
        totalLengthSize = Unit.lv - before.lv + ProgressOf(Unit) - ProgressOf(before);
        ShowLevel(before.lv);
        changeExpBar();
    }

    public void Finish()
    {
        filling?.Kill();
        expBarRect.Fill = ProgressOf(Unit);
        if (isLvUp) Rise(Unit.lv);
        else ShowLevel(unitLevel);
    }

    // How far the unit is on its way to the next level, from 0 to 1. At the highest level there is no next one, so this is 0, and
    // ShowLevel shows a full bar.
    private static float ProgressOf(UserUnitData unit) => unit.lv >= unit.maxLevel ? 0 : unit.nowExp / unit.nowMaxExp;

    private void changeExpBar()
    {
        var end = isLvUp ? 1 : ProgressOf(Unit);
        var stretch = end - expBarRect.Fill;
        if (stretch <= 0 && !isLvUp) return;
        UiSound.Play("_13_Gauge");
        filling = expBarRect.TweenFill(end, animationTimer * stretch / totalLengthSize).OnComplete(expBarMoveComplete);
    }

    private void expBarMoveComplete()
    {
        if (!isLvUp) return;
        expBarRect.Fill = 0;
        Rise(unitLevel + 1);
        changeExpBar();
    }

    private void Rise(int level)
    {
        UiSound.Play("_40_LevelUp");
        levelUp.SetActive(true);
        ShowLevel(level);
    }

    private void ShowLevel(int level)
    {
        unitLevel = level;
        unitItem.SetLevel(level);
        var isHighest = level >= Unit.maxLevel;
        lvmaxImg.SetActive(isHighest);
        remarkTxt.Owner.SetActive(!isHighest);
        if (isHighest) expBarRect.Fill = 1;
    }
}
