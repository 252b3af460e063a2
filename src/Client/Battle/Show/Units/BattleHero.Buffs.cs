namespace Yorunami.Client;

public sealed partial class BattleHero
{
    private readonly List<ShownBuff> shownBuffs = [];

    public IReadOnlyList<ShownBuff> ShownBuffs => shownBuffs;

    internal bool IsHeldStill => shownBuffs.Exists(buff => buff is HoldingSkillBuff);

    internal void ShowResult(BattleResultItem result)
    {
        switch (result.battleResultItemType)
        {
            case BattleResultItemType.HP:
                SetHpBar(result.value, EElementalStatus.ORDINARY);
                break;
            case BattleResultItemType.RESURRECTION:
                Resurrection();
                break;
            case BattleResultItemType.BUFF_CAST when BuffRecordOf(result) is { } record:
                ShowCast(record);
                break;
            case var type when type.IsBuffInstall():
                ShowBuff(result);
                break;
            case var type when type.IsBuffRemoval():
                HideBuff(shownBuffs.Find(shown => shown.Buff.BuffId == result.buffId));
                break;
        }
    }

    // The value of a buff's result is the id of the buff's record. The result's buffId is the buff's own id in this battle.
    private static MAttachBuff? BuffRecordOf(BattleResultItem result) =>
        MasterDataManage.GetMasterData<MAttachBuff>(result.value);

    private void ShowCast(MAttachBuff record)
    {
        ShowGuard.Try(() => Canvas.ShowBuffName(this, record));

        // A buff that shows its name each time it acts, such as a counter-attack, also flashes.
        if (record.executeIsShowName) ShowGuard.Try(() => Figure.FlashBuff(record));
    }

    private void ShowBuff(BattleResultItem result)
    {
        if (mUnitLogic.GetBuffOfId(result.buffId) is { } buff)
        {
            var shown = ShownBuff.For(result.battleResultItemType, this, buff);
            shownBuffs.Add(shown);
            shown.TakeHold();
            ShowGuard.Try(() => Figure.ShowBuff(shown));
        }
        else if (BuffRecordOf(result) is { } record)
        {
            // The buff has ended before it could be shown.
            ShowGuard.Try(() => Figure.FlashBuff(record));
        }
    }

    private void HideBuff(ShownBuff? shown)
    {
        if (shown is null) return;
        shownBuffs.Remove(shown);
        shown.LetGo();
        ShowGuard.Try(() => Figure.RemoveBuff(shown));
    }

    private void RemoveAllBuffs()
    {
        foreach (var buff in mUnitLogic.GetAllBuffs()) buff.ForceUnstall(turn: null);
        while (shownBuffs.Count > 0) HideBuff(shownBuffs[^1]);
    }
}
