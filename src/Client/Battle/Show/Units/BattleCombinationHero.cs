namespace Yorunami.Client;

/// <summary>The view of one side's union. It has no figure of its own: its members perform its skills.</summary>
public sealed class BattleCombinationHero : BattleHeroBase
{
    public CombinationHeroLogic Logic => (CombinationHeroLogic)mUnitLogic;

    public string combinationName => Logic.combinationName;

    public IReadOnlyList<UnitLogic> Members => Logic.unitLogicList ?? [];

    public IReadOnlyList<string> effectIcons => Logic.currentMUnionSkillBreakdown?.effectIcons ?? [];
}
