namespace Yorunami.Client;

/// <summary>Keeps what is chosen on the enhancement screen. The screen's icons, its list and its request read it here.</summary>
public sealed class UnitComposeManager : AbsSingleBase<UnitComposeManager>
{
    /// <summary>The enhanced unit as it was before the enhancement.</summary>
    public UserUnitData? oldComposeData { get; set; }

    /// <summary>The unit to enhance, or null if none is chosen.</summary>
    public UserUnitData? unitComposeData_Main { get; set; }

    /// <summary>The ids of the units that are used up, in the order of choosing and joined by commas.</summary>
    public string materialId { get; set; } = "";

    /// <summary>Whether the last enhancement was a great success.</summary>
    public bool isLucky { get; set; }

    public bool materialIsFull { get; set; }
}
