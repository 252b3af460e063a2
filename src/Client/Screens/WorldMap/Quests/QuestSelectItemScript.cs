namespace Yorunami.Client;

/// <summary>The row of a quest in a chapter's list. It looks like a ticket.</summary>
public sealed class QuestSelectItemScript : QuestTicketRow
{
    [Wired] public Text titleName = null!, story = null!, specailTitle = null!, apCoun = null!, battleCount = null!;
    [Wired] public SceneObject newImg = null!, clearImg = null!, newBg = null!, oldBg = null!;

    private ChosenMapQuest quest = null!;

    public QuestSelectItemStatus itemStatus { get; private set; }

    public void SetNPCQuestData(MQuest quest) => Show(ChosenStoryQuest.Of(quest));

    public void SetNPCHardQuestData(MQuestHard quest) => Show(ChosenStoryQuest.Of(quest));

    /// <summary>Shows a dungeon's quest. The game uses <see cref="SpecialMapQuestListItem"/> for them instead.</summary>
    /// <param name="limitClear">How often the quest can still be cleared.</param>
    public void SetSpecialQuestData(DungeonQuest quest, int limitClear, DungeonItemData dungeon)
    {
        Show(new ChosenDungeonQuest(quest, dungeon, IsNew: false));
        specailTitle.Value = $"あと <color=#F7F374FF>{limitClear}回</color>";
        specailTitle.Owner.SetActive(limitClear >= 1);
    }

    public void SetStatus(QuestSelectItemStatus status)
    {
        itemStatus = status;
        var isNew = status == QuestSelectItemStatus.ISNEW;
        newBg.SetActive(isNew);
        newImg.SetActive(isNew);
        oldBg.SetActive(!isNew);
        clearImg.SetActive(status == QuestSelectItemStatus.ISCLEAR);
        titleName.Style = titleName.Style with { Size = isNew ? TextSize.Title : TextSize.Large };
        if (isNew) words.ColourForCoral();
        else words.ColourForPaper();
    }

    public void ClickThis()
    {
        if (itemStatus != QuestSelectItemStatus.ISLOCK)
            EnterStartBattle(quest with { IsNew = itemStatus == QuestSelectItemStatus.ISNEW });
    }

    public void ResumeAPCallBack() => EnergyOffers.RefillStamina();

    // The tutorial goes on as soon as the list has a row that can be pressed.
    protected override void OnStarted() => EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing);

    private void Show(ChosenMapQuest offered)
    {
        quest = offered;
        var caption = quest.Caption;
        titleName.Value = caption.Name;
        story.Value = caption.Story;
        foreach (var ticket in (SceneObject[])[newBg, oldBg]) ticket.Find("stub/number")!.Get<Text>()!.Value = caption.Number;
        ShowFacts(quest, battleCount, apCoun);
    }
}
