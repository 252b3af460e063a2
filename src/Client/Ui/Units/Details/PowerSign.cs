namespace Yorunami.Client;

/// <summary>
/// Marks the stat on which a unit's damage depends, attack or magic, and the discs that raise that stat.
/// </summary>
public sealed class PowerSign : Component
{
    /// <summary>
    /// The stat beside which the mark is placed. It is visible only for units whose damage depends on this stat.
    /// </summary>
    public EDependType stat;

    /// <summary>Shows the mark if the unit's damage depends on the stat.</summary>
    public void Show(UserUnitData? unit) => Owner.SetActive(unit?.mUnitData?.Power == stat);

    /// <summary>Shows the mark if the disc raises the stat on which the unit's damage depends.</summary>
    public void Show(UserUnitData? wearer, MDisc? disc)
    {
        stat = disc?.Power ?? EDependType.UNKNOWN;
        Show(wearer);
    }
}
