namespace Yorunami.Client;

/// <summary>A unit's turntable, only to be looked at.</summary>
public sealed class UnitTurntable : Component
{
    [Wired] public ElementIcon element = null!;

    public void Show(UserUnitData unit) => element.Show(unit.elementalType);
}
