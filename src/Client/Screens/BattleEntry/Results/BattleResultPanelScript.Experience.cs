namespace Yorunami.Client;

// The experience and the two popups that may follow it.
public sealed partial class BattleResultPanelScript
{
    private bool isRankUp, isFirstClear;

    /// <summary>Ends the counting at once.</summary>
    public void rankupClick() => panel_2.Skip();

    private IEnumerable<Wait> SetBattleResultData(BattleResultData result)
    {
        // First of all: the map must learn of its new district even if the player quits now.
        if (result.firstClearItems is { Count: > 0 }) NoteFirstClear();
        yield return Wait.For(panel_2.Count(result));
        isRankUp = DataManage.Player.rank > result.player_beforRank;
        expBarMoveComplete();
    }

    private void NoteFirstClear()
    {
        GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear);
        isFirstClear = true;
        if (quest is not ChosenStoryQuest { OpenedDistrict: { } district }) return;
        Page.OpenAreanId = district.chapterIndex;
        panel_1.OpenedChapter = district;
    }

    /// <summary>One popup a call: each calls again when it has gone.</summary>
    private void expBarMoveComplete()
    {
        if (brdata is null || step != NoStep) return;
        if (isRankUp) ShowRankUp(brdata);
        else if (isFirstClear) ShowFirstClear(brdata);
        else AwaitFirstTap();
    }

    private void ShowRankUp(BattleResultData result)
    {
        isRankUp = false;
        panel_2.ShowRankUp();
        UiSound.Play("39_RankUp");
        RankUpAnima.Open(DataManage.Player.rank, result.dropCoin, Owner);
    }

    private void ShowFirstClear(BattleResultData result)
    {
        isFirstClear = false;
        FirstClearRewardAnima.Open(result.firstClearItems!);
        panel_2.rewards.ShowFirstClear(result.firstClearItems!);
    }
}
