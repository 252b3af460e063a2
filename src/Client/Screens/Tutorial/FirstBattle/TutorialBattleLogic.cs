namespace Yorunami.Client;

/// <summary>
/// The first battle of a new player, between the opening scene and the full download. It is an ordinary battle. The steps of the
/// tutorial only stop the battle from time to time, change some of its numbers, and point at what the player has to do. The steps
/// of each wave have a file of their own.
/// </summary>
public sealed partial class TutorialBattleLogic : TutorialLogicAdapter
{
    private const string Hud = "BattleUI/AllCont/";
    private const MStep FirstStepOfLastWave = MStep.step17;
    private const float SecondsUntilHudIsTrimmed = 0.5f, HeightOfCardTag = 12;
    private const float BubbleHeight = 166, BubbleHeightBelowTheBossBar = 100;

    private static readonly string[] Distractions = ["MiniChat", "SetBtn", "MusicMiniPlayer", "AutoBtn"];

    private readonly EventListeners listeners = new();

    public enum MStep
    {
        step1, step2, step201, step3, step4, step5, step6, step7, step8, step9, step10,
        step11, step12, step13, step14, step15, step16, step17, step18, step19, step20, end,
    }

    /// <summary>The step that starts next.</summary>
    public MStep curStep { get => (MStep)stepInt; set => stepInt = (int)value; }

    private static TutorialView View => TutorialViewController.Inst.ShowTutorialView();
    private static TutorialBattleManage Battle => TutorialBattleManage.Inst!;
    private static BattleQueueManage Queue => Battle.Queue!;
    private static IReadOnlyList<UserUnitData> Allies => BattleData.GetInstance().friends;
    private static IReadOnlyList<UserUnitData> Enemies => BattleData.GetInstance().enemys!;
    private static CameraManage Lens => CameraManage.GetInstance();

    private static bool CameraEffects { set => GlobalManager.GetInstance().isCameraEffectOpenDebug = value; }

    public override void StartLogic()
    {
        UpdateLogic();
        UpdateLogic2();
    }

    /// <summary>Starts the next step.</summary>
    public void UpdateLogic()
    {
        Log.Warning($"<color=#ff0000ff>UpdateLogic{curStep}</color>");
        View.SetViewTop();
        curStepItem?.Dispose();
        var step = curStep;
        curStep++;
        curStepItem = ItemOf(step);
        curStepItem?.SetEnd(UpdateLogic);
        curStepItem?.StartStep();

        switch (step)
        {
            // These two steps only play a scene, and have no class.
            case MStep.step1: Play("0000_01_before", UpdateLogic); break;
            case MStep.step5: Play("0000_12_battle", UpdateLogic); break;

            // From the next wave on, no hero is hidden any more.
            case MStep.step3: TutorialBattleManage.HideHero([]); break;
            case MStep.end: End(); break;
        }
    }

    /// <summary>Begins to listen to the events that concern all steps.</summary>
    public void UpdateLogic2()
    {
        listeners.Add(EngineEventType.OnViewShow, OnViewShow);
        listeners.Add(EngineEventType.BATTLE_UNIT_DIE, BeginAgainIfAHeroFell);
        listeners.Add(EngineEventType.BATTLE_GAME_OVER, BeginAgainIfAHeroFell);
    }

    public void OnViewShow(EngineEvent ee)
    {
        // In the last wave, the player needs the union skill, which TrimHud hides.
        var needsUnionSkill = curStep >= FirstStepOfLastWave;
        if (ee.eventParams is BattleUIManage && !needsUnionSkill) TimeDelay.inst.Restart(TrimHud, SecondsUntilHudIsTrimmed);
    }

    public override void Dispose()
    {
        listeners.RemoveAll();
        curStepItem?.Dispose();
        TutorialBattleManage.HideHero([]);
        CameraEffects = true;
        BattleUIManage.isBeforTutorial = false;
    }

    // Step2 belongs to step201, since step2 only loads the battle. NextItem does nothing but start the next step.
    private static TutorialLogicItemBase? ItemOf(MStep step) => step switch
    {
        MStep.step2 => new StepInitBattle(),
        MStep.step201 => new Step2(),
        MStep.step3 => new FingerGoToUI(),
        MStep.step4 => new NextItem(),
        MStep.step6 => new Step6(),
        MStep.step7 => new Step7(),
        MStep.step8 => new Step8(),
        MStep.step9 => new Step9(),
        MStep.step10 => new Step10(),
        MStep.step11 => new Step11(),
        MStep.step12 => new Step12(),
        MStep.step13 => new Step13(),
        MStep.step14 => new Step14(),
        MStep.step15 => new Step15(),
        MStep.step16 => new Step16(),
        MStep.step17 => new Step17(),
        MStep.step18 => new Step18(),
        MStep.step19 => new Step19(),
        MStep.step20 => new Step20(),
        _ => null,
    };

    private static void Play(string label, Action next) => NovraManager.Instance.start(label, next);

    private static void Say(string key) =>
        View.Say(LanguageManager.Get(key), BattleData.GetInstance().isBossBattle ? BubbleHeightBelowTheBossBar : BubbleHeight);

    private static void ExplainSkill(Transform card, string wordKey)
    {
        View.ShowCircalEffect(card);
        View.LightSpot(above: HeightOfCardTag);
        Say(wordKey);
    }

    private static void AskForSkill(Transform card, string wordKey, Action pressed)
    {
        View.ShowFinger(card, arrawUp: true, exCircal: false).LightSpot(above: HeightOfCardTag)
            .SetBtn(card, pressed, AutoDes: true);
        Say(wordKey);
    }

    private static void TrimHud()
    {
        View.HideCSkill();
        foreach (var name in Distractions) TutorialView.Find(Hud + name)?.Owner.SetActive(false);
    }

    // The steps need all three heroes.
    private void BeginAgainIfAHeroFell(EngineEvent e)
    {
        var isBattleRunning = curStep is > MStep.step3 and < MStep.end;
        if (!isBattleRunning || !Queue.heroTroops.Exists(hero => hero.IsDead)) return;

        Battle.pause = true;
        NovraManager.Instance.ForceQuit();
        View.HideFingerAndCircal();
        View.SetMask(true);
        Toast.Show(LanguageManager.Get("tutorialOnceMore"));
        curStep = MStep.step2;
        UpdateLogic();
    }
}
