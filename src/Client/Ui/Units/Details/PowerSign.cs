namespace Yorunami.Client;

/// <summary>Marks the stat on which a unit's damage depends, attack or magic, and the discs that raise that stat.</summary>
public sealed class PowerSign : Component
{
    /// <summary>The stat beside which the mark is placed.</summary>
    public EDependType stat;

    public void Show(UserUnitData? unit) => Owner.SetActive(unit?.mUnitData?.PowerStat == stat);

    public void Show(UserUnitData? wearer, MDisc? disc)
    {
        stat = disc?.PowerStat ?? EDependType.UNKNOWN;
        Show(wearer);
    }
}
