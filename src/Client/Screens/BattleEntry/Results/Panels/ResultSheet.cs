namespace Yorunami.Client;

/// <summary>Shows what the player has won in a quest: money, and experience for the units and the player.</summary>
public sealed class ResultSheet : Component
{
    private const float HeightWithoutRewards = 350;
    private const float addExpWaitTime = 0.5f, addExpTime = 1.5f, rankAnimationTime = 1.5f;

    [Wired] public AlphaGroup panel02CG = null!;
    [Wired] public Counter rankTxt = null!, addExpValue = null!, nextRankNeedExpValue = null!;

    /// <summary>The counters for gold, gacha points and crystals.</summary>
    [Wired] public Counter goldTxt = null!, txt_2 = null!, txt_3 = null!;

    [Wired] public Image rankExpImg = null!;
    [Wired] public SceneObject rankUpImg = null!, units = null!, noUnits = null!;
    [Wired] public SceneObject skipHint = null!, continueBtn = null!;
    [Wired] public Text continueLabel = null!;
    [Wired] public RewardShelf rewards = null!;
    [Wired] public Transform paper = null!;
    [Wired] public Template headTemplate = null!;

    private Tween? rankUpAniamtion, counting;
    private bool forceFinishRankUpAniamtion;

    public List<ResultHeadItemScript> resultItemList { get; } = [];

    private static PlayerData Player => DataManage.Player;

    private static float RankFill => DataManage.GetInstance().playerData?.RankProgress ?? 0;

    /// <summary>
    /// Shows the player's experience before the battle. This has to come before the server's answer changes it.
    /// </summary>
    public void ShowRankBefore() => rankExpImg.Fill = RankFill;

    public void FadeIn(float seconds)
    {
        Owner.SetActive(true);
        panel02CG.Alpha = 0;
        panel02CG.TweenAlpha(1, seconds).Eased(Ease.Linear);
    }

    /// <summary>The routine ends when the player's bar stands still.</summary>
    public IEnumerable<Wait> Count(BattleResultData result)
    {
        ShowMoney(result);
        rankTxt.Show(Player.rank);
        rewards.ShowClosed(result.treasureBoxs);
        var hasRewards = result.treasureBoxs.Count > 0 || result.firstClearItems is { Count: > 0 };
        if (!hasRewards) paper.Size = paper.Size with { Y = HeightWithoutRewards };
        noUnits.SetActive(result.updatedUnits is []);
        RunCounters(result.playerExp);
        foreach (var unit in result.updatedUnits)
        {
            AddHead(unit);
            yield return Wait.NextFrame;
        }

        var start = Clock.Time + addExpWaitTime;
        yield return Wait.Until(() => forceFinishRankUpAniamtion || Clock.Time >= start);

        // The bar is emptied for each new rank except the highest, at which it stays full.
        var ranksGained = Player.rank - result.player_beforRank;
        var timesEmptied = Player.IsAtTopRank ? ranksGained - 1 : ranksGained;
        yield return Wait.For(playerRankExpChange(timesEmptied, RankFill));
        skipHint.SetActive(false);
    }

    public void Skip()
    {
        if (!Owner.ActiveSelf) return;
        forceFinishRankUpAniamtion = true;
        rankUpAniamtion?.Complete();
        counting?.Complete();
        resultItemList.ForEach(head => head.Finish());
    }

    public void ShowRankUp() => rankUpImg.SetActive(true);

    public void ShowContinueButton(bool opensBoxes)
    {
        continueLabel.Value = LanguageManager.Get(opensBoxes ? "resultOpenBoxes" : "resultGoOn");
        continueBtn.SetActive(true);
    }

    public void HideContinueButton() => continueBtn.SetActive(false);

    private void ShowMoney(BattleResultData result)
    {
        goldTxt.Show(result.dropGold);
        foreach (var (counter, amount) in new[] { (txt_2, result.dropGachPT), (txt_3, result.dropCoin) })
        {
            counter.Show(amount);
            counter.Owner.Parent!.SetActive(amount > 0);
        }
    }

    private void AddHead(BattleResultUnitData unit)
    {
        var head = headTemplate.Copy(units).Get<ResultHeadItemScript>()!;
        resultItemList.Add(head);
        head.setData(unit);
        if (forceFinishRankUpAniamtion) head.Finish();
    }

    // Counts the gained experience down to 0. The experience that is missing for the next rank goes down by the same amount.
    private void RunCounters(int addExp)
    {
        var needExp = Math.Max((int)Player.maxExp - (int)Player.nowExp, 0);
        ShowLeft(addExp);
        counting = Tween.Number(this, addExp, 0, addExpTime, left => ShowLeft((int)left)).Delayed(addExpWaitTime);

        void ShowLeft(int expValue)
        {
            SetAddExp(expValue);
            SetNeedExp(needExp, expValue);
        }
    }

    private void SetAddExp(int addExp)
    {
        addExpValue.Show(addExp);
        addExpValue.Owner.SetActive(addExp > 0 && !Player.IsAtTopRank);
    }

    private void SetNeedExp(int needExp, int addExp)
    {
        if (Player.IsAtTopRank) nextRankNeedExpValue.Value = LanguageManager.Get("topRank");
        else nextRankNeedExpValue.Show(needExp + addExp);
    }

    // Fills and empties the player's bar rankUpCount times, and then fills it up to where it stays. Each stretch takes its share
    // of the time.
    private IEnumerable<Wait> playerRankExpChange(int rankUpCount, float lastFill)
    {
        // If the player has no experience beyond their new rank, the bar doesn't run for the ranks gained. It is empty at once.
        if (lastFill <= 0)
        {
            rankExpImg.Fill = lastFill;
            yield break;
        }

        var allStretches = lastFill + rankUpCount - rankExpImg.Fill;
        for (var emptied = 0; emptied <= rankUpCount && !forceFinishRankUpAniamtion; emptied++)
        {
            if (emptied > 0) rankExpImg.Fill = 0;
            var isLast = emptied == rankUpCount;
            var end = isLast ? lastFill : 1;
            var stretch = end - rankExpImg.Fill;
            if (stretch == 0) continue;
            rankUpAniamtion = rankExpImg.TweenFill(end, rankAnimationTime * stretch / allStretches);
            yield return Wait.For(rankUpAniamtion);
        }

        rankExpImg.Fill = lastFill;
    }
}
