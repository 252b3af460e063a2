/*
 * Fills the last panel in one pass and only then makes it visible. Show works out the next quest
 * once; null, after a defeat or when no quest follows, then steers the prices, the buttons and the
 * text alike. OpenedDistrict is the other input and is read while Show runs, so it has to be set
 * before that call. After a victory it takes precedence over the next quest in the text.
 */
namespace Yorunami.Client;

/// <summary>The last panel of a quest's result: the rewards, what comes next, and the buttons for it.</summary>
public sealed class FinalPanel : Component
{
    [Wired] public SceneObject restartOrNextGo = null!, completeGo = null!;
    [Wired] public SceneObject restartBtn = null!, nextBtn = null!, newAreaBtn = null!, giveupBtn = null!;
    [Wired] public PriceTag plainRetry = null!, mainRetry = null!, goNextText = null!;
    [Wired] public Text worldMapBtnText = null!, heading = null!, subject = null!, story = null!;
    [Wired] public GameImage district = null!;
    [Wired] public SceneObject stageMark = null!;
    [Wired] public RewardShelf rewards = null!;

    /// <summary>
    /// Null means that there is no new district to announce. Nothing in this class resets it, so a
    /// value stays in force for later calls of Show.
    /// </summary>
    public MChapter? OpenedDistrict { get; set; }

    public void Show(ChosenMapQuest quest, BattleResultData result, bool isWin, IEnumerable<TreasureBoxData> unsoldBoxes)
    {
        var next = isWin ? quest.GetNextBattle() : null;
        plainRetry.Show(Money.Stamina, quest.Cost);
        mainRetry.Show(Money.Stamina, quest.Cost);
        // The 0 only fills the tag when there is no next quest, and ArrangeButtons hides nextBtn
        // in that case.
        goNextText.Show(Money.Stamina, next?.Cost ?? 0);
        ArrangeButtons(quest is ChosenDungeonQuest, isComplete: isWin && quest.IsComplete, hasNext: next is not null);
        LookAhead(quest, isWin, next);
        if (quest is ChosenStoryQuest storyQuest) ShowDistrict(storyQuest.District);
        rewards.Owner.SetActive(isWin);
        // The arguments differ once everything is sold: with three boxes won and three sold, the
        // list is empty but hadAny is still true.
        rewards.ShowOpened([.. unsoldBoxes], hadAny: result.treasureBoxs is not []);
        rewards.ShowFirstClear(result.firstClearItems ?? []);
        Owner.SetActive(true);
    }

    private void ArrangeButtons(bool isDungeon, bool isComplete, bool hasNext)
    {
        worldMapBtnText.Value =
            LanguageManager.Get(isDungeon ? "battle_result_back_specialmap_btntext" : "battle_result_back_worldmap_btntext");
        var hasNewArea = OpenedDistrict is not null;
        completeGo.SetActive(isComplete);
        restartOrNextGo.SetActive(!isComplete);
        giveupBtn.SetActive(isDungeon); // Even after a victory, since it only leads back to the map.
        nextBtn.SetActive(hasNext);
        newAreaBtn.SetActive(hasNewArea);

        // Another try is the main button only if there is nothing new.
        var leadsOn = hasNext || hasNewArea;
        plainRetry.Owner.SetActive(leadsOn);
        mainRetry.Owner.SetActive(!leadsOn);
    }

    private void LookAhead(ChosenMapQuest quest, bool isWin, ChosenMapQuest? next)
    {
        if (!isWin)
        {
            Tell("resultAdvice", LanguageManager.Get("defeatHeading"), "defeatHint");
            return;
        }

        if (OpenedDistrict is not null)
        {
            Tell("resultNewArea", OpenedDistrict.name, "resultNewAreaHint");
            return;
        }

        // With no next quest, the text stays with the quest just won.
        var caption = (next ?? quest).Caption;
        subject.Value = caption.Title;
        story.Value = caption.Story;

        // An ended quest gets the plain heading, even if it has a limit on clears.
        var clearsLeft = quest.HasEnded ? null : quest.GetLimitClearTime();
        if (next is not null) heading.Value = LanguageManager.Get("resultNextQuest");
        else if (clearsLeft is not null) heading.Value = LanguageManager.Get("resultClearsLeft", clearsLeft);
        else heading.Value = LanguageManager.Get("resultCleared");
    }

    private void Tell(string headingKey, string name, string storyKey)
    {
        heading.Value = LanguageManager.Get(headingKey);
        subject.Value = name;
        story.Value = LanguageManager.Get(storyKey);
    }

    /// <summary>
    /// Runs only for story quests; for others, stageMark and the picture stay as they are.
    /// </summary>
    private void ShowDistrict(MChapter present)
    {
        stageMark.SetActive(false);
        district.Owner.SetActive(true);
        UIIconFactory.GetMapIcon(OpenedDistrict ?? present, district);
    }
}
