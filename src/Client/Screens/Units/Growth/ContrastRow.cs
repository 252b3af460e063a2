namespace Yorunami.Client;

/// <summary>One value of a unit, before and after.</summary>
public sealed class ContrastRow : Component
{
    [Wired] public Text before = null!, after = null!;
    [Wired] public Image arrow = null!;
    [Wired] public PowerSign power = null!;
    public Measure measure;

    public enum Measure
    {
        Hp,
        Attack,
        Magic,
        Guard,
        MaxLevel,
    }

    public int ValueOf(UserUnitData unit) => measure switch
    {
        Measure.Hp => unit.maxHp,
        Measure.Attack => unit.attack,
        Measure.Magic => unit.magic,
        Measure.Guard => unit.guard,
        _ => unit.maxLevel,
    };

    public void ShowBefore(UserUnitData? unit, Color color)
    {
        (before.Value, before.Color) = (TextOf(unit), color);
        power.Show(unit);
    }

    /// <param name="change">Above zero the arrow points up, below it down.</param>
    public void ShowAfter(UserUnitData? unit, Color color, int change = 0)
    {
        (after.Value, after.Color, arrow.Color) = (TextOf(unit), color, color);
        arrow.Transform.LocalAngles = new Vector3(0, 0, 90 * Math.Sign(change));
    }

    private string TextOf(UserUnitData? unit) => unit is null ? "" : GlobalManager.GetThousandNum(ValueOf(unit));
}
