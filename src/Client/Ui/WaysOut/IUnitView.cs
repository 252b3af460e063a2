namespace Yorunami.Client;

/// <summary>A screen that shows the details of a unit. It may also list the player's other units.</summary>
public interface IUnitView
{
    void SetData(UserUnitData unit);

    /// <summary>Shows only the details of this unit, without a list of the player's other units.</summary>
    void ShowClosely(UserUnitData unit) => SetData(unit);

    void ShowDiscs(UserUnitData unit) => ShowClosely(unit);
}
