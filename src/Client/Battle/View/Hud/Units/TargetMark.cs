namespace Yorunami.Client;

/// <summary>Marks a unit that may be chosen, and the enemy that the selected hero aims at, with how the elements stand.</summary>
public sealed class TargetMark : Component
{
    private static readonly Color OnGold = Color.FromRgb(0x7A1840), OnPaper = Color.FromRgb(0x5B5280);

    [Wired] public Image plate = null!;
    [Wired] public Text label = null!;
    [Wired] public Sprite good = null!, even = null!, bad = null!;

    private EElementalStatus shown = EElementalStatus.UNKNOWN;

    public void Follow(BattleHero unit)
    {
        var status = StatusOf(unit);
        if (status == shown) return;
        shown = status;
        Owner.SetActive(status != EElementalStatus.UNKNOWN);
        (plate.Sprite, label.Color, var key) = status switch
        {
            EElementalStatus.GOOD => (good, OnGold, unit.IsFriend ? "hudMarkFriend" : "hudMarkGood"),
            EElementalStatus.ADVERSE => (bad, Color.White, "hudMarkBad"),
            _ => (even, OnPaper, "hudMarkEven"),
        };
        label.Value = LanguageManager.Get(key);
    }

    private static EElementalStatus StatusOf(BattleHero unit)
    {
        if (unit.isTarget) return unit.TargetStatus;
        var markers = HeroSelectedManage.GetInstance();
        var isAimedAt = markers.Enemy == unit
            && unit is { HasFallen: false, IsActing: false, mUnitLogic.isBoss: false, SecondsToEnter: 0 };
        return isAimedAt && markers.Friend != null
            ? StatusOf(markers.Friend.mUnitLogic, unit.mUnitLogic)
            : EElementalStatus.UNKNOWN;
    }

    // A disc's skill may have an element of its own.
    private static EElementalStatus StatusOf(UnitLogic hero, UnitLogic enemy) =>
        hero.ReservedSkill is { skillType: ESkillType.ATTACK } skill
            ? BattleLogic.ElementStatus(hero, skill, enemy)
            : ElementRules.StatusOf(hero.elementalType, enemy.elementalType);
}
