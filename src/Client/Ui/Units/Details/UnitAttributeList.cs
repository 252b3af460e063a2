namespace Yorunami.Client;

/// <summary>Shows a unit's level and experience. It can also show, level by level, what the unit has gained in a fight.</summary>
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
    public float fontSize = 26;

    /// <summary>How many seconds it takes to show a gain with a level-up.</summary>
    public float animationTimer = 1;

    // How many levels the bar still has to rise: 1.5 means that it is filled one and a half times.
    private float SurplusPoint;

    // The speed of the bar: how many levels it rises in animationTimer seconds.
    private float totalLengthSize;

    // The level up to which the gain has been shown.
    private int unitLevel;
    private Tween? filling;

    public UserUnitData? data { get; private set; }

    /// <summary>What the unit has gained in a fight, or null.</summary>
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
        resultData = dot;
        unitLevel = dot.beforeLv;
        ShowBadges(up: false, top: false);

        // Despite its name, CopyTo copies from its argument. It doesn't copy mUnitId.
        var before = new UserUnitData();
        before.CopyTo(after);
        before.lv = dot.beforeLv;
        before.exp = dot.beforeExp;
        before.SetMUnitID(after.mUnitId);
        Show(before);
        if (before.lv >= before.maxLevel) return;

        var levelUpNum = Math.Max(after.lv - before.lv, 0);
        var newFill = Share(after.nowExp, after.nowMaxExp);
        SurplusPoint = levelUpNum + newFill - expBar.Fill;

        // A gain with a level-up takes animationTimer seconds, and a gain within a level takes less.
        totalLengthSize = levelUpNum > 0 ? SurplusPoint : newFill;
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
            expBar.Fill = 1;
            expTxt.Value = "--";
            return;
        }

        expBar.Fill = Share(exp, maxExp);
        if (resultData is null)
        {
            expTxt.Value = GlobalManager.GetThousandNum((long)Math.Max(0, maxExp - exp));
            expTxt.Color = Color.White;
            titleTxt?.Value = LanguageManager.Get("daoxiayidengji");
        }
        else
        {
            expTxt.Value = "+" + GlobalManager.GetThousandNum(resultData.getExp, LargestGain);
            expTxt.Color = GainColor;
            titleTxt?.Value = "EXP:";
        }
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

    private void changeExpBar(UserUnitData after)
    {
        // The levels are compared, and not the lengths, which have rounding errors.
        var isLvUp = unitLevel < after.lv;
        var length = isLvUp ? 1 - expBar.Fill : Math.Max(SurplusPoint, 0);
        SurplusPoint -= length;
        var seconds = length / Math.Max(totalLengthSize, Unnoticeable) * animationTimer;
        filling = expBar.TweenFill(expBar.Fill + length, seconds).Eased(Ease.Linear).OnComplete(() =>
        {
            if (isLvUp) expBarMoveComplete(after);
            else Show(after);
        });
    }

    private void expBarMoveComplete(UserUnitData after)
    {
        expBar.Fill = 0;
        unitLevel++;
        SetLevel(unitLevel, after.maxLevel);
        var isTop = unitLevel >= after.maxLevel;
        ShowBadges(up: !isTop, top: isTop);

        // At the highest level, the bar stays empty, and only the icon is brought up to date.
        if (isTop) unitItem?.SetUnitData(after);
        else changeExpBar(after);
    }

    private void ShowBadges(bool up, bool top)
    {
        lvUpImg?.SetActive(up);
        lvMaxImg?.SetActive(top);
    }
}
