namespace Yorunami.Client;

/// <summary>A screen that shows one unit.</summary>
public interface IUnitView
{
    void SetData(UserUnitData unit);

    /// <summary>For a player who has asked for this very unit: a screen that also lists the others goes straight to it.</summary>
    void ShowClosely(UserUnitData unit) => SetData(unit);

    /// <summary>The same, for the unit's discs.</summary>
    void ShowDiscs(UserUnitData unit) => ShowClosely(unit);
}
