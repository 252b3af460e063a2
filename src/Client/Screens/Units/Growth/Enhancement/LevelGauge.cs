namespace Yorunami.Client;

/// <summary>
/// Shows the level and experience of the unit that is enhanced, and what they will be with the chosen materials.
/// </summary>
public sealed class LevelGauge : Component
{
    public const string LevelUpCue = "_40_LevelUp";

    private const string TopColour = "<color=#FF8800FF>", NewColour = "<color=#FF4800FF>", ColourEnd = "</color>";

    [Wired] public Text levelTxt = null!, nextLevelTxt = null!, expTxt = null!, addExpTxt = null!;
    [Wired] public SceneObject expTitleTxt = null!, addExpTitleTxt = null!;
    [Wired] public Image expBarImg = null!, nextLevelImg = null!;

    /// <summary>
    /// The bar that shows the unit's experience with that of the chosen materials. It lies behind the other bar.
    /// </summary>
    [Wired] public Image gainBarImg = null!;

    private int level;

    /// <summary>How much of its present level the unit has gained, from 0 to 1. At its top level this is 1.</summary>
    public static float ShareOf(UserUnitData unit) =>
        unit.lv >= unit.maxLevel || unit.nowMaxExp <= 0 ? 1 : unit.nowExp / unit.nowMaxExp;

    public void SetNowExp(UserUnitData? unit)
    {
        level = unit?.lv ?? 0;
        SetLevel(level, unit?.maxLevel ?? 0);
        expBarImg.Fill = unit is null ? 0 : ShareOf(unit);
        expTitleTxt.SetActive(unit is not null);
        expTxt.Value = unit is null ? "" : TextOfMissingExp(unit);

        // A unit at its top level can't be chosen for enhancement. So this unit has just reached it.
        if (level >= unit?.maxLevel) UiSound.Play(LevelUpCue);
    }

    /// <param name="preview">The unit as it will be, or null if none is chosen.</param>
    public void ShowGain(int experience, UserUnitData? preview)
    {
        var gained = experience == 0 ? null : preview;
        nextLevelImg.Enabled = gained is not null;
        addExpTitleTxt.SetActive(gained is not null);
        if (gained is null)
        {
            addExpTxt.Value = "";
            nextLevelTxt.Value = "";
            gainBarImg.Fill = 0;
            return;
        }

        addExpTxt.Value = "+" + GlobalManager.GetThousandNum(experience);
        nextLevelTxt.Value = LevelText(gained.lv, gained.maxLevel, NewColour);
        gainBarImg.Fill = gained.lv > level ? 1 : ShareOf(gained);
    }

    private static string TextOfMissingExp(UserUnitData unit) =>
        unit.lv >= unit.maxLevel ? "---" : GlobalManager.GetThousandNum((int)(unit.nowMaxExp - unit.nowExp));

    private void SetLevel(int now, int max) => levelTxt.Value = LevelText(now, max);

    private static string LevelText(int now, int max, string? colourBelowTop = null)
    {
        // Without a unit, both levels are 0.
        var isTop = now != 0 && now >= max;
        if (isTop) return $"Lv. {TopColour}{now}/ {max}{ColourEnd}";

        var level = colourBelowTop is null ? $"{now}" : $"{colourBelowTop}{now}{ColourEnd}";
        return $"Lv. {level}{TopColour} / {max}{ColourEnd}";
    }
}
