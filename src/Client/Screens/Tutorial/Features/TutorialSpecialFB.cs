using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>The guide to the special stages. It comes when a quest has opened them, and leads to the special map.</summary>
public sealed class TutorialSpecialFB : TutorialFeatureLogic
{
    private const string FirstStage = "MapSpecialQuest/ScrollView/ItemContainer/MOUTAIN STAGE/Minddle";
    private const float NameplateOverhang = 42;

    /// <summary>The name of the quest that has opened the stages, or an empty text while they are closed.</summary>
    public static string passName => Opener?.name ?? "";

    private static MChapterQuest? Opener => OpeningQuest.Cleared(DataManage.Parameters.specialDungeonCondition);

    public static TriggerItem CreatTrigger() => NewsTrigger(FriendlyType.specialFB, IsOpen, () => new TutorialSpecialFB());

    public override void UpdateLogic()
    {
        Announce(LanguageManager.Get("spkaifangle", passName), PrefabPaths.TUTORIAL_NEWS_OF_STAGES);
        OnTheMap(_ => PlayAm(() => EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing, this)));
        Guide.Press(WorldMap + "/FesStageBtn", "guideSpecialOpen")
            .SetEventStr(EngineEventType.TutorialWaitSomeThing, sent => sent.eventParams == this);
        Guide.Scene("tutorial_FesStage_unlock").SetEventStr(EngineEventType.OnChangeViewEnd);

        // The hand comes from below (SetBtnRot), where the stage's nameplate hangs over the edge of the control.
        Guide.Press(FirstStage, "guideSpecialWeekday")
            .SetNotCloneBtn(true).SetBtnRot().SetBtnOffset(0, -NameplateOverhang).SetCheckOkDo(() => View.SetMaskColorNull())
            .SetAddBtnDo(() => View.LightSpot(below: NameplateOverhang));
        Guide.Scene("tutorial_FesStage_DiscDungeon").SetEventStr(EngineEventType.TutorialWaitSomeThing);
        AddStep().SetTimeDelay(0.5f).SetCheckOkDo(() => EndWithPages(GuidePageType.FES_STAGE));
        Guide.Start(End);
    }

    public void PlayAm(Action act) =>
        new UnlockAnimation(Map.stageBtn.Get<GameImage>()!, hasRipple: true).Play("QuestUI", "fesStageRelease", act);

    // The stages can also be open without a quest. Then they always were, and a guide would tell nothing new.
    private static bool IsOpen() => Opener is not null && PlayerData.isOpenDungeon;
}
