using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>The guide to the special stages. It comes when a quest has opened them, and leads to the special map.</summary>
public sealed class TutorialSpecialFB : TutorialFeatureLogic
{
    private const string FirstStage = "MapSpecialQuest/ScrollView/ItemContainer/MOUTAIN STAGE/Minddle";
    private const float NameplateOverhang = 42, SecondsFromSceneToPages = 0.5f;

    /// <summary>The name of the quest that has opened the stages, or an empty text while they are closed.</summary>
    public static string passName => Opener?.name ?? "";

    private static MChapterQuest? Opener => OpeningQuest.Cleared(DataManage.Parameters.specialDungeonCondition);

    public static TriggerItem CreatTrigger() => NewsTrigger(FriendlyType.specialFB, IsOpen, () => new TutorialSpecialFB());

    public override void UpdateLogic()
    {
        Announce(LanguageManager.Get("spkaifangle", passName), PrefabPaths.TUTORIAL_NEWS_OF_STAGES);

        // The animation posts this event at its end, and the next step waits for it.
        OnTheMap(_ => PlayAm(() => EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing, this)));
        Guide.Press(MapScreen + "/FesStageBtn", "guideSpecialOpen")
            .SetEventStr(EngineEventType.TutorialWaitSomeThing, sent => sent.eventParams == this);

        SceneOnNextScreen("tutorial_FesStage_unlock");

        // The hand comes from below, where the stage's nameplate hangs. So it has to stop further down than usual.
        var stage = Guide.Press(FirstStage, "guideSpecialWeekday", handFromBelow: true).SetBtnOffset(0, -NameplateOverhang);

        // The mask is clear until the hand points at the stage, and then dark except for a hole. Through this hole the player
        // sees the stage, which isn't copied above the mask as other controls are.
        stage.SetCheckOkDo(() => View.SetMaskColorNull());
        stage.SetNotCloneBtn(true).SetAddBtnDo(() => View.LightSpot(below: NameplateOverhang));

        // This scene begins when the stage's quests are listed.
        Guide.Scene("tutorial_FesStage_DiscDungeon").SetEventStr(EngineEventType.TutorialWaitSomeThing);
        AddStep().SetTimeDelay(SecondsFromSceneToPages);
        Guide.Start(() => EndWithPages(GuidePageType.FES_STAGE));
    }

    public void PlayAm(Action act) =>
        new UnlockAnimation(Map.stageBtn.Get<GameImage>()!, hasRipple: true).Play("QuestUI", "fesStageRelease", act);

    // If no quest opens the stages, they have been open from the start, and the guide would tell the player nothing new.
    private static bool IsOpen() => Opener is not null && PlayerData.isOpenDungeon;
}
