namespace Yorunami.Client;

// Here the parts of the panel appear one after another. A tap skips to the end.
public sealed partial class ArenaResultWinPanel
{
    private const float StampScale = 3;

    [Wired] public AlphaGroup waveTitle = null!, waveContPanel = null!, bgImg = null!, headTitleTxt = null!, bonusTitle = null!;
    [Wired] public AlphaGroup selfDataPanel = null!, dropPanel = null!, maxPtChangeTitle = null!;

    private readonly List<Tween> tweens = [];
    private Action? showFinalLook;

    /// <summary>Whether the parts are still appearing.</summary>
    public bool isPlayAction { get; private set; }

    private AlphaGroup topUnitPanel => TopUnitPanel.Owner.Get<AlphaGroup>()!;

    /// <summary>Called when the panel opens. Starts the animation.</summary>
    public void TestFun()
    {
        ShowHpTimer();
        if (Arena.isWin) ShowAnimation();
        else ShowLoseAnimation();
    }

    public void ShowAnimation()
    {
        if (!isPlayAction && !isPlayHpAction && !isPlayTimeAction) Present(OnActionCompleteEvent);
    }

    public void ShowLoseAnimation()
    {
        if (!isPlayAction) Present(OnLoseEffCompleteEvent);
    }

    public void OnSkip()
    {
        // If the HP or the seconds are being counted down, both are set back to what was left at the end of the fight.
        if (isPlayHpAction || isPlayTimeAction) ShowHpTimer();
        isPlayHpAction = false;
        isPlayTimeAction = false;
        tweens.ForEach(tween => tween.Kill());
        tweens.Clear();
        showFinalLook?.Invoke();
        showFinalLook = null;
        Finish();
    }

    private void Present(Action then)
    {
        isPlayAction = true;
        CloseBtn.SetActive(false);
        FadeIn(waveTitle, delay: 0, seconds: 0.5f);
        FadeIn(waveContPanel, 0.5f, 0.5f);
        ScaleFrom(waveContPanel, new Vector3(StampScale), 0.5f, 0.5f);
        FadeIn(bgImg, 1, 0.3f);
        ScaleFrom(bgImg, new Vector3(1, 0, 1), 1, 0.3f);
        var bossesFrom = PresentOpponents();
        var scoresFrom = PresentBosses(bossesFrom);
        FadeIn(selfDataPanel, scoresFrom, 0.4f);
        FadeIn(topUnitPanel, scoresFrom + 0.4f, 0.4f).OnStart(ShowTopUnit);
        FadeIn(dropPanel, scoresFrom + 0.8f, 0.4f).OnComplete(then);
    }

    // Returns after how many seconds from the panel's start the next part begins.
    private float PresentOpponents()
    {
        FadeIn(headTitleTxt, 1.3f, 0.2f);
        var beaten = userList.Take(localResultData.passWaves);
        var heads = beaten.Append(lastOpponent);
        foreach (var (index, head) in heads.Index()) FadeIn(head.Owner.Get<AlphaGroup>()!, 1.4f + 0.1f * index, 0.2f);

        // 0.2 seconds for each beaten opponent are enough for all of them to appear. The opponent whom the player hasn't beaten
        // may still be appearing when the next part begins.
        return 1.4f + 0.2f * localResultData.passWaves;
    }

    private float PresentBosses(float bossesFrom)
    {
        FadeIn(bonusTitle, bossesFrom, 0.2f);
        foreach (var (index, boss) in bossIconList.Take(localResultData.bonusPassWaves).Index())
        {
            var delay = bossesFrom + 0.1f + 0.15f * index;
            FadeIn(boss.CG, delay, 0.3f);
            ScaleFrom(boss, new Vector3(StampScale), delay, 0.3f).Eased(Ease.OutElastic);
        }

        return bossesFrom + 0.1f + 0.3f * localResultData.bonusPassWaves;
    }

    private void OnActionCompleteEvent()
    {
        isPlayAction = false;

        // From now on OnFrame counts the HP down, and then the seconds.
        isPlayHpAction = true;
        foreach (var number in (Text[])[hpValueTxt, timeValueTxt, ptNumTxt])
        {
            showFinalLook += () => number.Transform.LocalScale = Vector3.One;
            tweens.Add(number.Transform.TweenScale(1.5f, 0.2f).Looped(2, backAndForth: true));
        }
    }

    private void OnLoseEffCompleteEvent() => Finish();

    private void ShowMaxPtChange()
    {
        Finish();
        if (Arena.Result.maxPtIsChange) FadeIn(maxPtChangeTitle, 0, 0.5f).Looped(5, backAndForth: true);
    }

    private void Finish()
    {
        isPlayAction = false;
        ptNumTxt.Value = $"{Arena.Result.gainArenaExp}";
        maxPtChangeTitle.Owner.SetActive(Arena.Result.maxPtIsChange);
        CloseBtn.SetActive(true);
    }

    private Tween FadeIn(AlphaGroup part, float delay, float seconds)
    {
        part.Alpha = 0;
        showFinalLook += () => part.Alpha = 1;
        return Schedule(part.TweenAlpha(1, seconds), delay);
    }

    private Tween ScaleFrom(Component part, Vector3 from, float delay, float seconds)
    {
        part.Transform.LocalScale = from;
        showFinalLook += () => part.Transform.LocalScale = Vector3.One;
        return Schedule(part.Transform.TweenScale(1, seconds), delay);
    }

    private Tween Schedule(Tween tween, float delay)
    {
        tweens.Add(tween);
        return tween.Delayed(delay).Eased(Ease.Linear);
    }
}
