/*
 * Shows one unit's gain in two steps: Show sets portrait and bar to the state before the battle,
 * and FillBar later runs the bar to the present state. Show must have received a result first,
 * because FillBar works on the one it kept.
 */
namespace Yorunami.Client;

/// <summary>One unit's experience on the result sheet.</summary>
public sealed class UnitGain : Component
{
    [Wired] public UnitItem portrait = null!;
    [Wired] public Image bar = null!;
    [Wired] public Counter gained = null!;
    [Wired] public SceneObject highest = null!, levelUp = null!;

    private BattleResultUnitData result = null!;

    private UserUnitData Unit => result.unit;

    private int Gain => Unit.exp - result.beforeExp;

    private bool WasAtHighest => result.beforeLv >= Unit.maxLevel;

    /// <summary>The unit as it was before the battle; none leaves the place empty.</summary>
    public void Show(BattleResultUnitData? change)
    {
        Owner.SetActive(change is not null);
        if (change is null) return;
        result = change;
        portrait.SetUnitData(Unit);
        portrait.SetLevel(change.beforeLv);
        // The start is counted back within the present level only. With 30 held after a gain of 50
        // it is 0, since the rest was earned below this level.
        bar.Fill = WasAtHighest ? 1 : Math.Max(Unit.nowExp - Gain, 0) / Unit.nowMaxExp;
        highest.SetActive(WasAtHighest);
    }

    public void FillBar()
    {
        if (WasAtHighest) return;
        gained.Show(Gain);
        // A unit that has just reached its highest level ends with a full bar, whatever nowExp
        // holds.
        var held = Unit.lv >= Unit.maxLevel ? Unit.nowMaxExp : Unit.nowExp;
        ExpBar.Fill(bar, held, Unit.nowMaxExp, Gain, Unit.lv > result.beforeLv, () =>
        {
            portrait.SetLevel(Unit.lv);
            levelUp.SetActive(true);
            UiSound.Play("_40_LevelUp");
        });
    }
}
