namespace Yorunami.Client;

/// <summary>The view of the unit that stands for a side's union skills. It has no figure: the skill's members perform.</summary>
public sealed class BattleCombinationHero : BattleHeroBase
{
    public CombinationHeroLogic Logic => (CombinationHeroLogic)mUnitLogic;

    public string combinationName => Logic.combinationName;

    public IReadOnlyList<UnitLogic> Members => Logic.unitLogicList ?? [];

    public IReadOnlyList<string> effectIcons => Logic.currentMUnionSkillBreakdown?.effectIcons ?? [];
}
