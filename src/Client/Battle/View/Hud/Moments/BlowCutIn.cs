namespace Yorunami.Client;

/// <summary>
/// Shows the eyes of a friend who is about to strike hard, beside the name of the skill. It is gone before the blow lands, and
/// the battle doesn't wait for it.
/// </summary>
public sealed class BlowCutIn : Moment
{
    private const int GreatLossInPercent = 35;

    [Wired] public Image portrait = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text title = null!, unitName = null!;

    public void Announce(SkillEmitter action)
    {
        if (action.Attacker is not BattleHero { IsFriend: true } friend || !IsStrong(action)) return;

        var unit = friend.mUnitLogic.unitData;
        portrait.Sprite = unit.iconBig;
        title.Value = action.Skill.name;
        unitName.Value = unit.name;
        element.Show(unit.elementalType);
        Play();
    }

    // A skill with a sound of its own is a song, which is always strong.
    private static bool IsStrong(SkillEmitter action) =>
        !string.IsNullOrEmpty(action.Skill.sound) || action.Item.defenders.Any(target => IsHitHard(action.Item, target));

    private static bool IsHitHard(BattleItem item, UnitLogic target)
    {
        // The results of the blow are computed before the blow is shown.
        var results = item.GetBattleResultItems(target) ?? [];
        var isCritical = results.Exists(result => result.battleResultItemType == BattleResultItemType.CRIT);
        return isCritical && results.Exists(IsGreatLoss);

        bool IsGreatLoss(BattleResultItem result) =>
            result.battleResultItemType == BattleResultItemType.HP && target.PercentOfMaxHp(result.value) <= -GreatLossInPercent;
    }
}
