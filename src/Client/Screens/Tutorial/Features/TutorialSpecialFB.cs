using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>Leads to the special stages, which the first district's last quest opens.</summary>
public sealed class TutorialSpecialFB : TutorialFeatureLogic
{
    private const string FirstStage = "MapSpecialQuest/ScrollView/ItemContainer/MOUTAIN STAGE/Minddle";
    private const float NameplateOverhang = 42;

    private static readonly PerHost<string> Passed = new(() => "");

    /// <summary>The name of the quest that opened them.</summary>
    public static string passName => Passed.Value;

    public static TriggerItem CreatTrigger() => NewsTrigger(FriendlyType.specialFB, IsOpen, () => new TutorialSpecialFB());

    public override void UpdateLogic()
    {
        Announce(LanguageManager.Get("spkaifangle", passName), PrefabPaths.TUTORIAL_NEWS_OF_STAGES);
        OnTheMap(_ => PlayAm(() => EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing, this)));
        Guide.Press(WorldMap + "/FesStageBtn", "guideSpecialOpen")
            .SetEventStr(EngineEventType.TutorialWaitSomeThing, sent => sent.eventParams == this);
        Guide.Scene("tutorial_FesStage_unlock").SetEventStr(EngineEventType.OnChangeViewEnd);
        Guide.Press(FirstStage, "guideSpecialWeekday")
            .SetNotCloneBtn(true).SetBtnRot().SetBtnOffset(0, -NameplateOverhang).SetCheckOkDo(() => View.SetMaskColorNull())
            .SetAddBtnDo(() => View.LightSpot(below: NameplateOverhang));
        Guide.Scene("tutorial_FesStage_DiscDungeon").SetEventStr(EngineEventType.TutorialWaitSomeThing);
        Beat().SetTimeDelay(0.5f).SetCheckOkDo(() => EndWithPages(GuidePageType.FES_STAGE));
        Guide.Start(End);
    }

    public void PlayAm(Action act) =>
        new UnlockAnimation(Map.stageBtn.Get<GameImage>()!, hasRipple: true).Play("QuestUI", "fesStageRelease", act);

    private static bool IsOpen()
    {
        var quest = OpeningQuest.Cleared(DataManage.Parameters.specialDungeonCondition);
        Passed.Value = quest?.name ?? Passed.Value;
        return quest is not null && PlayerData.isOpenDungeon;
    }
}
