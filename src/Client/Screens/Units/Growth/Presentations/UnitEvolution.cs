namespace Yorunami.Client;

/// <summary>
/// The presentation of an evolution: the old form turns white in the night, and the new one steps into the morning.
/// </summary>
public sealed class UnitEvolution() : NewFormEffect(10058, "20_Evolution", "SHINNKA_all/Camera01/UI/UI_star/")
{
    private const float SecondsUntilNewForm = 3;

    private UserUnitData? nextUnit;

    public void SetUnit(UserUnitData unit, UserUnitData evolved)
    {
        nextUnit = evolved;
        SetForm(unit);
    }

    public override void InitEffect()
    {
        base.InitEffect();

        // A presentation that can't be played has just ended itself.
        if (IsGone) return;
        effectGO!.Get<GrowthFilm>()?.understudy?.Show(nextUnit?.structureData);
        Delay(ShowEvolutionUnit, SecondsUntilNewForm);
    }

    protected override void Unlock(UnitAwakeManager locks) => locks.isCloseEvolutionUI = true;

    private void SetForm(UserUnitData unit)
    {
        SetUnitData(unit);
        if (unit.structureData is { } structure) SetUnitStructureList(structure);
    }

    private void ShowEvolutionUnit()
    {
        if (nextUnit is null) return;
        SetForm(nextUnit);
        ShowUnit();
    }
}
