namespace Yorunami.Client;

/// <summary>A unit's level and experience. It can also replay what a fight has brought, level by level.</summary>
public sealed class UnitAttributeList : Component
{
    private const int LargestGain = 999_999_999;
    private const float Unnoticeable = 1e-4f;
    private static readonly Color GainColor = Color.FromBytes(255, 235, 4);

    [Wired] public Text levelTxt = null!, maxLevelTxt = null!, expTxt = null!;
    [Wired] public Image expBar = null!;
    public UnitItem? unitItem;
    public Text? titleTxt, nameTxt;
    public SceneObject? expBanner, lvUpImg, lvMaxImg;

    /// <summary>The size of the two numbers.</summary>
    public float fontSize = 26;

    /// <summary>The seconds of a whole replay.</summary>
    public float animationTimer = 1;

    // Lengths count in whole bars: what is still to be filled, and what the replay's time is shared out over.
    private float SurplusPoint, totalLengthSize;
    private int unitLevel;
    private Tween? filling;

    public UserUnitData? data { get; private set; }

    /// <summary>Once there is one, the experience text shows its gain for good.</summary>
    public MainUnitDot? resultData { get; private set; }

    public void SetData(UserUnitData unit)
    {
        filling?.Kill();
        data = unit;
        Show(unit);
    }

    public void SetNewData(MainUnitDot dot)
    {
        if (dot.unit is not { } after) return;
        filling?.Kill();
        (resultData, unitLevel) = (dot, dot.beforeLv);
        ShowBadges(up: false, top: false);
        var before = new UserUnitData();
        before.CopyTo(after);
        (before.lv, before.exp) = (dot.beforeLv, dot.beforeExp);
        before.SetMUnitID(after.mUnitId);
        Show(before);
        if (before.lv >= before.maxLevel) return;

        var levelUpNum = Math.Max(after.lv - before.lv, 0);
        var end = Share(after.nowExp, after.nowMaxExp);
        SurplusPoint = levelUpNum + end - expBar.Fill;
        totalLengthSize = levelUpNum > 0 ? SurplusPoint : end;
        if (levelUpNum > 0 || SurplusPoint > Unnoticeable) changeExpBar(after);
    }

    public void SetLevel(int level, int maxLevel)
    {
        levelTxt.Value = $"Lv. <size={fontSize}>{level}</size> ";
        levelTxt.Transform.Width = levelTxt.PreferredWidth;
        maxLevelTxt.Value = $"<size={fontSize}>/ {maxLevel}</size>";
    }

    public void SetExp(float exp, float maxExp, bool isMaxLevel)
    {
        if (isMaxLevel)
        {
            (expBar.Fill, expTxt.Value) = (1, "--");
            return;
        }
        (expTxt.Value, expTxt.Color) = resultData is null
            ? (GlobalManager.GetThousandNum((long)Math.Max(0, maxExp - exp)), Color.White)
            : ("+" + GlobalManager.GetThousandNum(resultData.getExp, LargestGain), GainColor);
        expBar.Fill = Share(exp, maxExp);
        titleTxt?.Value = resultData is null ? LanguageManager.Get("daoxiayidengji") : "EXP:";
    }

    public void SetName(string name) => nameTxt?.Value = name;

    public void HideExpBar() => expBanner?.SetActive(false);

    private static float Share(float exp, float span) => span > 0 ? Math.Clamp(exp / span, 0, 1) : 0;

    private void Show(UserUnitData unit)
    {
        unitItem?.Clear();
        unitItem?.SetUnitData(unit);
        SetLevel(unit.lv, unit.maxLevel);
        SetExp(unit.nowExp, unit.nowMaxExp, unit.lv >= unit.maxLevel);
        SetName(unit.name);
    }

    // Whether a level is gained is read from the levels, never from what is left of the lengths.
    private void changeExpBar(UserUnitData after)
    {
        var isLvUp = unitLevel < after.lv;
        var length = isLvUp ? 1 - expBar.Fill : Math.Max(SurplusPoint, 0);
        SurplusPoint -= length;
        filling = expBar.TweenFill(expBar.Fill + length, length / Math.Max(totalLengthSize, Unnoticeable) * animationTimer)
            .Eased(Ease.Linear)
            .OnComplete(isLvUp ? () => expBarMoveComplete(after) : () => Show(after));
    }

    private void expBarMoveComplete(UserUnitData after)
    {
        expBar.Fill = 0;
        SetLevel(++unitLevel, after.maxLevel);
        var isTop = unitLevel >= after.maxLevel;
        ShowBadges(up: !isTop, top: isTop);
        if (isTop) unitItem?.SetUnitData(after);
        else changeExpBar(after);
    }

    private void ShowBadges(bool up, bool top)
    {
        lvUpImg?.SetActive(up);
        lvMaxImg?.SetActive(top);
    }
}
