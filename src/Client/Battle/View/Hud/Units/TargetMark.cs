namespace Yorunami.Client;

/// <summary>
/// The mark over a unit that can be chosen as a target, and over the enemy that the selected hero attacks, unless that is a
/// boss. Over an enemy it says how well the attacker's element does. Over a friend it only says that this is a possible target.
/// </summary>
public sealed class TargetMark : Component
{
    private static readonly Color OnGold = Color.FromRgb(0x7A1840), OnPaper = Color.FromRgb(0x5B5280);

    [Wired] public Image plate = null!;
    [Wired] public Text label = null!;
    [Wired] public Sprite good = null!, even = null!, bad = null!;

    private EElementalStatus shown = EElementalStatus.UNKNOWN;

    public void Follow(BattleHero unit)
    {
        var status = MarkOf(unit);
        if (status == shown) return;
        shown = status;
        Owner.SetActive(status != EElementalStatus.UNKNOWN);

        var (sprite, colour, key) = status switch
        {
            EElementalStatus.GOOD => (good, OnGold, unit.IsFriend ? "hudMarkFriend" : "hudMarkGood"),
            EElementalStatus.ADVERSE => (bad, Color.White, "hudMarkBad"),
            _ => (even, OnPaper, "hudMarkEven"),
        };
        plate.Sprite = sprite;
        label.Color = colour;
        label.Value = LanguageManager.Get(key);
    }

    // What the unit's mark is to say, or UNKNOWN when the unit has none.
    private static EElementalStatus MarkOf(BattleHero unit)
    {
        if (unit.isTarget) return unit.TargetStatus;

        var selection = HeroSelectedManage.GetInstance();
        if (selection.Enemy != unit || selection.Friend == null) return EElementalStatus.UNKNOWN;

        var standsInItsPlace = unit is { HasFallen: false, IsActing: false, SecondsToEnter: 0 };
        if (!standsInItsPlace || unit.mUnitLogic.isBoss) return EElementalStatus.UNKNOWN;

        return ElementStatus(selection.Friend.mUnitLogic, unit.mUnitLogic);
    }

    // The reserved skill decides, because a disc may have given it another element than the hero's.
    private static EElementalStatus ElementStatus(UnitLogic hero, UnitLogic enemy) =>
        hero.ReservedSkill is { skillType: ESkillType.ATTACK } skill
            ? BattleLogic.ElementStatus(hero, skill, enemy)
            : ElementRules.StatusOf(hero.elementalType, enemy.elementalType);
}
