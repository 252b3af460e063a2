/*
 * Lays out what a quest has brought and then animates it. Show first fills in the caption, the
 * leader and the buttons, and sets each unit's bar to its state before the battle. CountUp then
 * runs the player's own numbers, while the routine Reveal fills the unit bars and adds the rewards
 * one after another. Quest and NextQuest are set by Show, and the handlers in
 * BattleResultPanelScript that start a quest again or go on to the next read them, so Show has to
 * come first.
 */
namespace Yorunami.Client;

/// <summary>What a quest has brought: rank, gold, the units' experience, drops and the rewards of a first clear.</summary>
public sealed class ResultSheet : Component
{
    private const float CountSeconds = 0.5f, StepSeconds = 0.25f;

    [Wired] public Text quest = null!, leaderName = null!;
    [Wired] public FigureStand leader = null!;
    [Wired] public Counter rank = null!, experience = null!, gold = null!, reStarText = null!, goNextText = null!;
    [Wired] public Image rankBar = null!;
    [Wired] public List<UnitGain> units = [];
    [Wired] public SceneObject rankUp = null!, drops = null!, noDrops = null!, firstClear = null!, firstRewards = null!;
    [Wired] public SceneObject myPageBtn = null!, restartBtn = null!, nextBtn = null!;
    [Wired] public Template rewardTemplate = null!;

    /// <summary>The story quest that was fought, if it was one.</summary>
    public MChapterQuest? Quest { get; private set; }

    /// <summary>The one after it, if the player may start it.</summary>
    public MChapterQuest? NextQuest { get; private set; }

    public void Show(BattleResultData result, bool isWin)
    {
        Owner.SetActive(true);
        quest.Value = QuestCaption.OfBattle() is var caption ? $"{caption.Place} {caption.Title}" : "";
        ShowLeader(BattleData.GetInstance().friends[0], isWin);
        OfferQuests();
        // The sheet may have more places than there are updated units. With 5 places and 3 units,
        // the last two get null and hide themselves.
        foreach (var (index, unit) in units.Index()) unit.Show(result.updatedUnits.ElementAtOrDefault(index));
        noDrops.SetActive(result.treasureBoxs.Count == 0);
        firstClear.SetActive(result.firstClearItems is { Count: > 0 });
        CountUp(result);
        StartRoutine(Reveal(result));
    }

    private void ShowLeader(UserUnitData unit, bool isWin)
    {
        leaderName.Value = unit.name;
        leader.Show(unit.structureData);
        leader.Keep(isWin ? FigureStates.Rest : FigureStates.Sad);
    }

    private void OfferQuests()
    {
        Quest = QuestCaption.FoughtQuest;
        // The following quest may belong to another chapter, because only its being open is
        // checked here. GetNextBattle of ChosenStoryQuest, in contrast, stops at the chapter's
        // end.
        NextQuest = Quest is not null && QuestProgress.After(Quest) is { } next && QuestProgress.IsOpen(next) ? next : null;
        restartBtn.SetActive(Quest is not null);
        nextBtn.SetActive(NextQuest is not null);
        if (NextQuest is null) CloseUpButtons();
        reStarText.Show(Quest?.ap ?? 0);
        goNextText.Show(NextQuest?.ap ?? 0);
    }

    // Without a next quest the other buttons move up to the right edge.
    private void CloseUpButtons()
    {
        var last = restartBtn.ActiveSelf ? restartBtn : myPageBtn;
        // Both buttons move by the same distance, which keeps the gap between them. With right
        // offsets of -20 for the next button and -220 for the last visible one, they move by 200.
        // Once that button has reached the edge, the distance is 0, so a repeated call doesn't
        // push it further.
        var way = new Vector2(nextBtn.Transform.OffsetMax.X - last.Transform.OffsetMax.X, 0);
        myPageBtn.Transform.AnchoredPosition += way;
        restartBtn.Transform.AnchoredPosition += way;
    }

    private void CountUp(BattleResultData result)
    {
        var player = DataManage.Player;
        // The cast drops the fraction, so half of 25 shows as 12. The last step, with a share of
        // 1, shows the full amount.
        Tween.Number(this, 0, 1, CountSeconds, share =>
        {
            experience.Show((int)(result.playerExp * share));
            gold.Show((int)(result.dropGold * share));
        });
        rank.Show(result.player_beforRank);
        // The bar takes the experience after the battle and subtracts the gain itself. With 30 of
        // 100 held and 20 gained, it runs from 0.1 to 0.3. After a rise in rank it first runs
        // full, and only then does the callback replace the old rank with the new one.
        ExpBar.Fill(rankBar, player.nowExp, player.maxExp, result.playerExp, player.rank > result.player_beforRank, () =>
        {
            rank.Show(player.rank);
            rankUp.SetActive(true);
            UiSound.Play("39_RankUp");
        });
    }

    private IEnumerable<Wait> Reveal(BattleResultData result)
    {
        UiSound.Play("_13_Gauge");
        // Places without a result are left out, because FillBar reads the result that Show has
        // stored and would fail without one.
        foreach (var unit in units.Take(result.updatedUnits.Count))
        {
            yield return Wait.Seconds(StepSeconds);
            unit.FillBar();
        }

        // Drops and first-clear rewards are brought into one shape, together with the row they go
        // to, so that one loop can show them all, drops first. Each takes a quarter of a second,
        // so 4 rewards need one second after the last bar has started.
        var found = result.treasureBoxs.Select(box => (drops, box.mId, box.mResourceTypeId, box.amount));
        var first = (result.firstClearItems ?? []).Select(reward => (firstRewards, reward.mId, reward.type, reward.num));
        foreach (var (row, id, type, count) in found.Concat(first))
        {
            yield return Wait.Seconds(StepSeconds);
            rewardTemplate.Copy(row).Get<RewardCell>()!.Show(id, type, count);
            UiSound.Play("33_GetItem");
        }
    }
}
