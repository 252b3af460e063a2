namespace Yorunami.Client;

/// <summary>
/// Stands beside the number that decides how hard a unit strikes, its attack or its magic, and beside the discs that serve it.
/// </summary>
public sealed class PowerSign : Component
{
    /// <summary>The number that it stands beside. Beside any other it stays away.</summary>
    public EDependType stat;

    public void Show(UserUnitData? unit) => Owner.SetActive(unit?.mUnitData?.Power == stat);

    public void Show(UserUnitData? wearer, MDisc? disc)
    {
        stat = disc?.Power ?? EDependType.UNKNOWN;
        Show(wearer);
    }
}
