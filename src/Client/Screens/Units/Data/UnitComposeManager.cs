namespace Yorunami.Client;

/// <summary>What the enhancement screen has chosen, for its icons, its list and its request.</summary>
public sealed class UnitComposeManager : AbsSingleBase<UnitComposeManager>
{
    /// <summary>The main unit's record as it was before the reply replaced it.</summary>
    public UserUnitData? oldComposeData { get; set; }

    public UserUnitData? unitComposeData_Main { get; set; }

    /// <summary>The ids of the materials in the order of choosing, joined by commas.</summary>
    public string materialId { get; set; } = "";

    /// <summary>The last enhancement was a great success.</summary>
    public bool isLucky { get; set; }

    public bool materialIsFull { get; set; }
}
