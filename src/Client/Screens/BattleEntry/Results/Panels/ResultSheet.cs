namespace Yorunami.Client;

/// <summary>Counts up what a quest has brought: money, the units' experience and the player's own.</summary>
public sealed class ResultSheet : Component
{
    private const float HeightWithoutRewards = 350;
    private const float addExpWaitTime = 0.5f, addExpTime = 1.5f, rankAnimationTime = 1.5f;

    [Wired] public AlphaGroup panel02CG = null!;
    [Wired] public Counter rankTxt = null!, addExpValue = null!, nextRankNeedExpValue = null!;

    /// <summary>Gold, gacha points and crystals.</summary>
    [Wired] public Counter goldTxt = null!, txt_2 = null!, txt_3 = null!;

    [Wired] public Image rankExpImg = null!;
    [Wired] public SceneObject rankUpImg = null!, units = null!, noUnits = null!;
    [Wired] public SceneObject skipHint = null!, continueBtn = null!;
    [Wired] public Text continueLabel = null!;
    [Wired] public RewardShelf rewards = null!;

    /// <summary>Ends below what it holds.</summary>
    [Wired] public Transform paper = null!;
    [Wired] public Template headTemplate = null!;

    private Tween? rankUpAniamtion, counters;
    private bool forceFinishRankUpAniamtion;

    public List<ResultHeadItemScript> resultItemList { get; } = [];

    private static PlayerData Player => DataManage.Player;

    private static float RankFill => DataManage.GetInstance().playerData?.RankProgress ?? 0;

    /// <summary>Before the reply changes the player's record.</summary>
    public void ShowRankBefore() => rankExpImg.Fill = RankFill;

    public void FadeIn(float seconds)
    {
        Owner.SetActive(true);
        panel02CG.Alpha = 0;
        panel02CG.TweenAlpha(1, seconds).Eased(Ease.Linear);
    }

    /// <summary>Ends when the player's bar has come to rest.</summary>
    public IEnumerable<Wait> Count(BattleResultData result)
    {
        ShowMoney(result);
        rankTxt.Show(Player.rank);
        rewards.ShowClosed(result.treasureBoxs);
        if (result is { treasureBoxs: [], firstClearItems: null or [] }) paper.Size = paper.Size with { Y = HeightWithoutRewards };
        noUnits.SetActive(result.updatedUnits is []);
        RunCounters(result.playerExp);
        foreach (var unit in result.updatedUnits)
        {
            AddHead(unit);
            yield return Wait.NextFrame;
        }

        var start = Clock.Time + addExpWaitTime;
        yield return Wait.Until(() => forceFinishRankUpAniamtion || Clock.Time >= start);

        // The bar that led to the highest rank stays full.
        var ranksGained = Player.rank - result.player_beforRank;
        yield return Wait.For(playerRankExpChange(Player.IsAtTopRank ? ranksGained - 1 : ranksGained, RankFill));
        skipHint.SetActive(false);
    }

    public void Skip()
    {
        if (!Owner.ActiveSelf) return;
        forceFinishRankUpAniamtion = true;
        rankUpAniamtion?.Complete();
        counters?.Complete();
        resultItemList.ForEach(head => head.Finish());
    }

    public void ShowRankUp() => rankUpImg.SetActive(true);

    public void Invite(bool opensBoxes)
    {
        continueLabel.Value = LanguageManager.Get(opensBoxes ? "resultOpenBoxes" : "resultGoOn");
        continueBtn.SetActive(true);
    }

    public void Withdraw() => continueBtn.SetActive(false);

    // Gold has its chip even when there is none.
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

    /// <summary>What was gained runs out of the one counter and is taken off the other.</summary>
    private void RunCounters(int addExp)
    {
        var needExp = Math.Max((int)Player.maxExp - (int)Player.nowExp, 0);
        ShowLeft(addExp);
        counters = Tween.Number(this, addExp, 0, addExpTime, left => ShowLeft((int)left)).Delayed(addExpWaitTime);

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

    /// <summary>Runs full once for each rank gained, then up to the value; each stretch takes its share of the time. A rank
    /// that is only just reached has nothing to show: the bar is empty at once.</summary>
    private IEnumerable<Wait> playerRankExpChange(int rankUpCount, float value)
    {
        var totalValue = rankUpCount > 0 ? value + rankUpCount - rankExpImg.Fill : value;
        for (var risen = 0; value > 0 && risen <= rankUpCount && !forceFinishRankUpAniamtion; risen++)
        {
            if (risen > 0) rankExpImg.Fill = 0;
            var (end, share) = risen < rankUpCount ? (1, 1 - rankExpImg.Fill) : (value, value);
            if (end == rankExpImg.Fill) continue;
            yield return Wait.For(rankUpAniamtion = rankExpImg.TweenFill(end, rankAnimationTime * share / totalValue));
        }

        rankExpImg.Fill = value;
    }
}
