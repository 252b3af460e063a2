namespace Yorunami.Client;

/// <summary>A unit that fought. Its bar fills through every level gained, in the same time however many they are.</summary>
public sealed class ResultHeadItemScript : Component
{
    [Wired] public UnitItem unitItem = null!;
    [Wired] public Image expBarRect = null!;
    [Wired] public Text remarkTxt = null!;
    [Wired] public SceneObject lvmaxImg = null!, levelUp = null!;
    public float animationTimer = 1;

    private BattleResultUnitData _dataValue = null!;
    private float totalLengthSize;
    private Tween? filling;

    /// <summary>The level that is shown.</summary>
    public int unitLevel { get; private set; }

    public float getNowExpBarWidthSize => expBarRect.Fill;

    private UserUnitData Unit => _dataValue.unit;

    private bool isLvUp => unitLevel < Unit.lv;

    public void setData(BattleResultUnitData value)
    {
        _dataValue = value;
        var before = Unit.Clone();
        (before.lv, before.exp) = (value.beforeLv, value.beforeExp);
        unitItem.SetUnitData(Unit);
        remarkTxt.Value = $"EXP+{Unit.exp - value.beforeExp}";
        expBarRect.Fill = FillOf(before);
        totalLengthSize = Unit.lv - before.lv + FillOf(Unit) - FillOf(before);
        ShowLevel(before.lv);
        changeExpBar();
    }

    /// <summary>Jumps to where the bar would end.</summary>
    public void Finish()
    {
        filling?.Kill();
        expBarRect.Fill = FillOf(Unit);
        if (isLvUp) Rise(Unit.lv);
        else ShowLevel(unitLevel);
    }

    private static float FillOf(UserUnitData unit) => unit.lv >= unit.maxLevel ? 0 : unit.nowExp / unit.nowMaxExp;

    private void changeExpBar()
    {
        var end = isLvUp ? 1 : FillOf(Unit);
        var way = end - expBarRect.Fill;
        if (way <= 0 && !isLvUp) return;
        UiSound.Play("_13_Gauge");
        filling = expBarRect.TweenFill(end, animationTimer * way / totalLengthSize).OnComplete(expBarMoveComplete);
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
        unitItem.SetLevel(unitLevel = level);
        var isHighest = level >= Unit.maxLevel;
        lvmaxImg.SetActive(isHighest);
        remarkTxt.Owner.SetActive(!isHighest);
        if (isHighest) expBarRect.Fill = 1;
    }
}
