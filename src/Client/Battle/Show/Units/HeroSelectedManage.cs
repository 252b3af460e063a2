namespace Yorunami.Client;

/// <summary>The two units with a selection marker: the friend whose skills are shown, and the enemy that is attacked.</summary>
public sealed class HeroSelectedManage : AbsSingleBase<HeroSelectedManage>
{
    public BattleHero? Friend { get; private set; }

    public BattleHero? Enemy { get; private set; }

    public bool CheckFriendUnitSelected(UnitLogic unit) => Friend != null && Friend.mUnitLogic == unit;

    public void SelectedFriendUnit(BattleHero view)
    {
        var manager = BattleManage.Running;
        if (Friend != null && Friend != view) manager.CancelSkill(Friend.mUnitLogic);
        Friend = view;
        manager.friendTroops.SetDefaultTarget(view.mUnitLogic.unitUIName);
    }

    public void SelectedEnemyUnit(BattleHero view) => Enemy = view;

    public void HideFriendUnitSel() => Friend = null;

    public void HideEnemyUnitSel() => Enemy = null;
}
