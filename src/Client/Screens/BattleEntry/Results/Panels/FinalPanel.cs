namespace Yorunami.Client;

/// <summary>The result's last panel: what the player takes away, what comes next, and the buttons that lead there.</summary>
public sealed class FinalPanel : Component
{
    [Wired] public SceneObject restartOrNextGo = null!, completeGo = null!;
    [Wired] public SceneObject restartBtn = null!, nextBtn = null!, newAreaBtn = null!, giveupBtn = null!;

    /// <summary>The two faces of the retry: it is the main button unless the story leads on.</summary>
    [Wired] public PriceTag plainRetry = null!, mainRetry = null!;

    [Wired] public PriceTag goNextText = null!;
    [Wired] public Text worldMapBtnText = null!, heading = null!, subject = null!, story = null!;
    [Wired] public GameImage district = null!;
    [Wired] public SceneObject stageMark = null!;
    [Wired] public RewardShelf rewards = null!;

    /// <summary>The district that this battle has opened, if any.</summary>
    public MChapter? OpenedChapter { get; set; }

    public void Show(ChosenMapQuest quest, BattleResultData result, bool isWin, IEnumerable<TreasureBoxData> kept)
    {
        var next = isWin ? quest.GetNextBattle() : null;
        plainRetry.Show(Money.Stamina, quest.Cost);
        mainRetry.Show(Money.Stamina, quest.Cost);
        goNextText.Show(Money.Stamina, next?.Cost ?? 0);
        ArrangeButtons(quest is ChosenDungeonQuest, isComplete: isWin && quest.IsComplete, hasNext: next is not null);
        LookAhead(quest, isWin, next);
        if (quest is ChosenStoryQuest story) ShowPlace(story.District);
        rewards.Owner.SetActive(isWin);
        rewards.ShowOpened([.. kept], hasSold: result.treasureBoxs is not []);
        rewards.ShowFirstClear(result.firstClearItems ?? []);
        Owner.SetActive(true);
    }

    private void ArrangeButtons(bool isDungeon, bool isComplete, bool hasNext)
    {
        worldMapBtnText.Value =
            LanguageManager.Get(isDungeon ? "battle_result_back_specialmap_btntext" : "battle_result_back_worldmap_btntext");
        completeGo.SetActive(isComplete);
        restartOrNextGo.SetActive(!isComplete);
        giveupBtn.SetActive(isDungeon);
        nextBtn.SetActive(hasNext);
        newAreaBtn.SetActive(OpenedChapter is not null);
        plainRetry.Owner.SetActive(hasNext || newAreaBtn.ActiveSelf);
        mainRetry.Owner.SetActive(!plainRetry.Owner.ActiveSelf);
    }

    private void LookAhead(ChosenMapQuest quest, bool isWin, ChosenMapQuest? next)
    {
        var caption = (next ?? quest).Caption;
        (subject.Value, story.Value) = (caption.Title, caption.Story);
        if (!isWin) Tell("resultAdvice", LanguageManager.Get("defeatHeading"), "defeatHint");
        else if (OpenedChapter is { } opened) Tell("resultNewArea", opened.name, "resultNewAreaHint");
        else if (!quest.IsOver && quest.GetLimitClearTime() is { } left)
            heading.Value = LanguageManager.Get("resultClearsLeft", left);
        else heading.Value = LanguageManager.Get(next is null ? "resultCleared" : "resultNextQuest");
    }

    private void Tell(string headingKey, string name, string storyKey) =>
        (heading.Value, subject.Value, story.Value) = (LanguageManager.Get(headingKey), name, LanguageManager.Get(storyKey));

    private void ShowPlace(MChapter place)
    {
        stageMark.SetActive(false);
        district.Owner.SetActive(true);
        UIIconFactory.GetMapIcon(OpenedChapter ?? place, district);
    }
}
