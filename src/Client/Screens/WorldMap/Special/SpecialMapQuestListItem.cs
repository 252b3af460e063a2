namespace Yorunami.Client;

/// <summary>The row of a quest in a dungeon's list. It looks like a ticket.</summary>
public sealed class SpecialMapQuestListItem : QuestTicketRow
{
    /// <summary>The background of a quest that can be cleared again, and that of a new quest.</summary>
    [Wired] public SceneObject bg = null!, selectedBg = null!;
    [Wired] public SceneObject clearIcon = null!, completeImg = null!, normalPanel = null!;
    [Wired] public Text titleTxt = null!, numTitleTxt = null!, numTxt = null!, apTxt = null!, battleNumTxt = null!;

    private ChosenDungeonQuest quest = null!;

    public DungeonOffer Offer { get; private set; } = null!;

    public void SetData(DungeonItemData dungeon, DungeonOffer offer)
    {
        Offer = offer;
        quest = new ChosenDungeonQuest(offer.Quest, dungeon, offer.IsNew);
        titleTxt.Value = offer.Quest.name;
        SetClearNum(offer.ClearsLeft);
        ShowFacts(quest, battleNumTxt, apTxt);
        SetState();

        // The guide to the special stages goes on as soon as there is a quest in the list.
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing);
    }

    public void Choose()
    {
        if (!Offer.IsComplete) EnterStartBattle(quest);
    }

    private void SetClearNum(int? left)
    {
        // numTxt lies inside numTitleTxt, so both are hidden if there is no limit.
        numTitleTxt.Owner.SetActive(left is not null);
        numTxt.Value = $"{left}回";
    }

    private void SetState()
    {
        var canBeClearedAgain = Offer is { IsNew: false, IsComplete: false };
        ShowsFeedback = !Offer.IsComplete;
        normalPanel.SetActive(!Offer.IsComplete);
        completeImg.SetActive(Offer.IsComplete);
        selectedBg.SetActive(Offer.IsNew);
        bg.SetActive(canBeClearedAgain);
        clearIcon.SetActive(canBeClearedAgain);
        if (Offer.IsNew) words.ColourForCoral();
        else words.ColourForPaper(isComplete: Offer.IsComplete);
    }
}
