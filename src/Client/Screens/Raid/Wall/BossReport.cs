namespace Yorunami.Client;

/// <summary>
/// The row of a boss that can't be fought any more. It shows either the rewards that the player can collect, or how the raid
/// ended.
/// </summary>
public sealed class BossReport : RaidEventView.MItem
{
    [Wired] public Button btnAward = null!;
    [Wired] public GameImage findSp = null!, fightSp = null!, killSp = null!;

    /// <summary>The part that tells how the raid ended, also if the boss has escaped.</summary>
    [Wired] public SceneObject winParent = null!;

    [Wired] public SceneObject winSp = null!, timeOutSp = null!, calmed = null!;
    [Wired] public Text winPt = null!;

    private bool IsBeaten => data.remainderBlood <= 0;

    public override void SetData(RaidEventData foundBoss)
    {
        base.SetData(foundBoss);
        calmed.SetActive(IsBeaten);
        blood.Owner.SetActive(!IsBeaten);

        // Each tab has rows of its own. So SetAward needn't hide what SetHistory shows, and the other way round.
        if (data.status == RaidEventStatus.canGetAward) SetAward();
        else SetHistory();
    }

    private static void Mark(GameImage mark, string sprite, bool isEarned)
    {
        mark.ResetSprite(UIIconFactory.RAID_EVENT, isEarned ? $"{sprite}_icon" : $"{sprite}_gray_icon");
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
        winParent.SetActive(true);
        var guildPoints = IsBeaten ? Boss.society_pt * data.ptRate : 0;
        winPt.Value = $"{guildPoints}";
        winSp.SetActive(IsBeaten);
        timeOutSp.SetActive(!IsBeaten);
    }

    private void Collect()
    {
        UiSound.Tap();
        var collected = data;

        // The rewards are shown even if this list has been closed meanwhile.
        RaidEventManager.GetInstance().GetAward(SceneConstant.UIContainer, [collected])?.Then(answer =>
        {
            AwardListView.Show(answer.Awards);
            EngineEventManager.Post(EngineEventType.RAID_ITEM_DES, collected);
        });
    }
}
