namespace Yorunami.Client;

/// <summary>A boss that is past: what it has left for the player, or how it ended.</summary>
public sealed class BossReport : RaidEventView.MItem
{
    [Wired] public Button btnAward = null!;
    [Wired] public GameImage findSp = null!, fightSp = null!, killSp = null!;
    [Wired] public SceneObject winParent = null!, winSp = null!, timeOutSp = null!, calmed = null!;
    [Wired] public Text winPt = null!;

    public override void SetData(RaidEventData boss)
    {
        base.SetData(boss);
        calmed.SetActive(data.remainderBlood <= 0);
        blood.Owner.SetActive(data.remainderBlood > 0);
        if (data.status == RaidEventStatus.canGetAward) SetAward();
        else SetHistory();
    }

    private static void Mark(GameImage mark, string deed, bool isEarned)
    {
        mark.ResetSprite(UIIconFactory.RAID_EVENT, isEarned ? $"{deed}_icon" : $"{deed}_gray_icon");
        mark.Owner.GetInTree<Text>()!.Color = isEarned ? Palette.White : Palette.Lilac;
    }

    private void SetAward()
    {
        btnAward.Owner.SetActive(true);
        Mark(findSp, "raidDiscover", data.findFlag);
        Mark(fightSp, "raidBattle", data.attackFlag);
        Mark(killSp, "raidWin", data.killFlag);
    }

    private void SetHistory()
    {
        var isCalmed = data.remainderBlood <= 0;
        winParent.SetActive(true);
        winPt.Value = $"{(isCalmed ? Boss.society_pt * data.ptRate : 0)}";
        winSp.SetActive(isCalmed);
        timeOutSp.SetActive(!isCalmed);
    }

    private void Collect()
    {
        RaidEventManager.TapBtn();
        var collected = data;

        // What was received is shown even if this list has closed.
        RaidEventManager.GetInstance().GetAward(SceneConstant.UIContainer, [collected])?.Then(answer =>
        {
            AwardListView.Show(answer.Awards);
            EngineEventManager.Post(EngineEventType.RAID_ITEM_DES, collected);
        });
    }
}
