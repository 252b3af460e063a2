namespace Yorunami.Client;

/// <summary>
/// The eyes of a friend who is about to strike hard, beside the name of the skill. It is over before the blow lands, and
/// nobody waits for it.
/// </summary>
public sealed class BlowCutIn : Moment
{
    /// <summary>A critical hit of an ordinary attack counts when it takes this share of the target's HP, in percent.</summary>
    private const int GreatLoss = 35;

    [Wired] public Image portrait = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text title = null!, unitName = null!;

    public void Announce(SkillEmitter action)
    {
        if (action.Attacker is not BattleHero { IsFriend: true, mUnitLogic.unitData: { } unit } || !IsStrong(action)) return;
        (portrait.Sprite, title.Value, unitName.Value) = (unit.iconBig, action.Skill.name, unit.name);
        element.Show(unit.elementalType);
        Play();
    }

    /// <summary>Who calls a skill by its name puts everything into it.</summary>
    private static bool IsStrong(SkillEmitter action) =>
        !string.IsNullOrEmpty(action.Skill.sound) || action.Item.defenders.Any(target => IsHitHard(action.Item, target));

    private static bool IsHitHard(BattleItem item, UnitLogic target)
    {
        var results = item.GetBattleResultItems(target) ?? [];
        return results.Exists(result => result.battleResultItemType == BattleResultItemType.CRIT) && results.Exists(result =>
            result.battleResultItemType == BattleResultItemType.HP && target.ShareOfMaxHp(result.value) <= -GreatLoss);
    }
}
