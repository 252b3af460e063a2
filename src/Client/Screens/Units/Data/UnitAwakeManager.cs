namespace Yorunami.Client;

/// <summary>What the awakening screen has chosen, and the locks from a request to the end of its presentation.</summary>
public sealed class UnitAwakeManager : AbsSingleBase<UnitAwakeManager>
{
    public UserUnitData? unitAwakeData_Main { get; set; }
    public UserUnitData? unitAwakeData_Material { get; set; }

    /// <summary>The awakening screen may close.</summary>
    public bool isCloseAwakeUI { get; set; } = true;

    /// <summary>The evolution screen may close.</summary>
    public bool isCloseEvolutionUI { get; set; } = true;

    public bool IsPresenting => !isCloseAwakeUI || !isCloseEvolutionUI;

    public void ClearAll() => unitAwakeData_Main = unitAwakeData_Material = null;
}
