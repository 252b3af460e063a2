namespace Yorunami.Client;

/// <summary>The ticket of one quest of a dungeon.</summary>
public sealed class SpecialMapQuestListItem : QuestTicketRow
{
    [Wired] public SceneObject bg = null!, selectedBg = null!, clearIcon = null!, completeImg = null!, normalPanel = null!;
    [Wired] public Text titleTxt = null!, numTitleTxt = null!, numTxt = null!, apTxt = null!, battleNumTxt = null!;

    public DungeonOffer Offer { get; private set; } = null!;

    public void SetData(DungeonOffer offer)
    {
        Offer = offer;
        titleTxt.Value = offer.Quest.name;
        SetClearNum(offer.ClearsLeft);
        ShowFacts(battleNumTxt, offer.Quest.battle_num, apTxt, offer.Quest.mission_en);
        SetState();
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing);
    }

    public void Choose()
    {
        if (Offer.IsComplete || !MayStart(Offer.Quest.mission_en)) return;
        (Navigation.specialQuest, Navigation.nowQuestIsNew) = (Offer.Quest, Offer.IsNew);
        EnterStartBattle();
    }

    private void SetClearNum(int? left) => numTxt.Value = $"{left}回";

    private void SetState()
    {
        var isCleared = Offer is { IsNew: false, IsComplete: false };
        numTitleTxt.Owner.SetActive(Offer.ClearsLeft is not null);
        normalPanel.SetActive(ShowsFeedback = !Offer.IsComplete);
        completeImg.SetActive(Offer.IsComplete);
        selectedBg.SetActive(Offer.IsNew);
        bg.SetActive(isCleared);
        clearIcon.SetActive(isCleared);
        if (Offer.IsNew) words.OnCoral();
        else words.OnPaper(Offer.IsComplete);
    }
}
