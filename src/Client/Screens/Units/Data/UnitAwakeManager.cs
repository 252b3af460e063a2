namespace Yorunami.Client;

/// <summary>
/// Keeps the units that are chosen on the awakening screen, and whether the screens for awakening and evolution may close.
/// After its request, such a screen stays open until it has presented the new form of the unit.
/// </summary>
public sealed class UnitAwakeManager : AbsSingleBase<UnitAwakeManager>
{
    public UserUnitData? unitAwakeData_Main { get; set; }
    public UserUnitData? unitAwakeData_Material { get; set; }

    public bool isCloseAwakeUI { get; set; } = true;

    public bool isCloseEvolutionUI { get; set; } = true;

    /// <summary>Whether a unit is being awakened or evolved, from the request to the end of the presentation.</summary>
    public bool IsPresenting => !isCloseAwakeUI || !isCloseEvolutionUI;

    public void ClearAll()
    {
        unitAwakeData_Main = null;
        unitAwakeData_Material = null;
    }
}
