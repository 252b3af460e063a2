namespace Yorunami.Client;

/// <summary>The level and experience of the unit that is enhanced, and what the materials will make of them.</summary>
public sealed class LevelGauge : Component
{
    public const string LevelUpCue = "_40_LevelUp";

    private const string Cap = "<color=#FF8800FF>", Reached = "<color=#FF4800FF>", End = "</color>";

    [Wired] public Text levelTxt = null!, nextLevelTxt = null!, expTxt = null!, addExpTxt = null!;
    [Wired] public SceneObject expTitleTxt = null!, addExpTitleTxt = null!;
    [Wired] public Image expBarImg = null!, nextLevelImg = null!;

    /// <summary>Behind the bar: how far the materials will fill it.</summary>
    [Wired] public Image gainBarImg = null!;

    private int level;

    public static float ShareOf(UserUnitData unit) =>
        unit.lv >= unit.maxLevel || unit.nowMaxExp <= 0 ? 1 : unit.nowExp / unit.nowMaxExp;

    public void SetNowExp(UserUnitData? unit)
    {
        level = unit?.lv ?? 0;
        SetLevel(level, unit?.maxLevel ?? 0);
        expBarImg.Fill = unit is null ? 0 : ShareOf(unit);
        expTitleTxt.SetActive(unit is not null);
        var isTop = level >= unit?.maxLevel;
        expTxt.Value = unit is null ? "" : isTop ? "---" : GlobalManager.GetThousandNum((int)(unit.nowMaxExp - unit.nowExp));
        if (isTop) UiSound.Play(LevelUpCue);
    }

    public void ShowGain(int experience, UserUnitData? preview)
    {
        var shown = experience != 0 ? preview : null;
        addExpTxt.Value = shown is null ? "" : "+" + GlobalManager.GetThousandNum(experience);
        nextLevelTxt.Value = shown is null ? "" : LevelText(shown.lv, shown.maxLevel, $"{Reached}{shown.lv}{End}");
        gainBarImg.Fill = shown is null ? 0 : shown.lv > level ? 1 : ShareOf(shown);
        nextLevelImg.Enabled = shown is not null;
        addExpTitleTxt.SetActive(shown is not null);
    }

    private void SetLevel(int now, int max) => levelTxt.Value = LevelText(now, max, $"{now}");

    private static string LevelText(int now, int max, string belowCap) =>
        now != 0 && now >= max ? $"Lv. {Cap}{now}/ {max}{End}" : $"Lv. {belowCap}{Cap} / {max}{End}";
}
