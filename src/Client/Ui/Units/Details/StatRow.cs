/*
 * Shows one stat of a unit: its value, what the discs add, and a mark if the unit's damage depends
 * on it. UnitAttributeShowList collects these rows, writes their titles and calls Show, with null
 * to empty them.
 */
namespace Yorunami.Client;

public sealed class StatRow : Component
{
    /// <summary>
    /// Also the index of the row's title in UnitAttributeShowList.
    /// </summary>
    public UnitStat stat;
    public Text? title, bonus;
    [Wired] public PowerSign power = null!;
    [Wired] public Text value = null!;

    /// <summary>
    /// The texts for a stat: its value without discs, and what the discs add to it, or an empty text if they add nothing.
    /// </summary>
    public static (string Value, string Bonus) TextsOf(UserUnitData unit, UnitStat stat) => stat switch
    {
        UnitStat.Type => (unit.mUnitData?.mUnitTypeData?.name ?? "??", ""),
        UnitStat.Race => (unit.mUnitData?.mUnitAttributeData?.name ?? "??", ""),
        UnitStat.Hp => Numbers(unit.maxHp, unit.additionalMaxHp),
        UnitStat.Attack => Numbers(unit.attack, unit.additionalAttack),
        UnitStat.Magic => Numbers(unit.magic, unit.additionalMagic),
        UnitStat.Guard => Numbers(unit.guard, unit.additionalGuard),
        UnitStat.Speed => Numbers(unit.speed, unit.additionalSpeed),
        UnitStat.Resistance => Numbers(unit.resistant, unit.additionalResistant, "%"),
        _ => Numbers(unit.luck, unit.additionalLuck, "%"),
    };

    public void Show(UserUnitData? unit)
    {
        var texts = unit is null ? (Value: "", Bonus: "") : TextsOf(unit, stat);
        value.Value = texts.Value;
        bonus?.Value = texts.Bonus;
        // The mark compares the unit with its own stat field, not this row's. Without a unit it is
        // hidden.
        power.Show(unit);
    }

    private static (string, string) Numbers(int value, int bonus, string unit = "")
    {
        // A bonus of 15 with the unit "%" becomes "+15%"; 0 gives an empty text.
        var signed = (bonus > 0 ? "+" : "") + GlobalManager.GetThousandNum(bonus);
        return (GlobalManager.GetThousandNum(value) + unit, bonus == 0 ? "" : signed + unit);
    }
}
