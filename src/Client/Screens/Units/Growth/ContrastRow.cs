namespace Yorunami.Client;

/// <summary>A row that shows one value of a unit before and after it grows.</summary>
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
        before.Value = TextOf(unit);
        before.Color = color;
        power.Show(unit);
    }

    /// <param name="change">The arrow points up if this is above 0, and down if it is below 0.</param>
    public void ShowAfter(UserUnitData? unit, Color color, int change = 0)
    {
        after.Value = TextOf(unit);
        after.Color = color;
        arrow.Color = color;
        arrow.Transform.LocalAngles = new Vector3(0, 0, 90 * Math.Sign(change));
    }

    private string TextOf(UserUnitData? unit) => unit is null ? "" : GlobalManager.GetThousandNum(ValueOf(unit));
}
