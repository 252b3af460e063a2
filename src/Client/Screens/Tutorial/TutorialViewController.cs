namespace Yorunami.Client;

/// <summary>Leads the player through the tutorial, and later through the guides to features.</summary>
public sealed partial class TutorialViewController
{
    // The bits of the progress that can stand for a stage. The lowest bit is set at the beginning, but stands for no stage.
    private const int StageBits = 0xFFFE;

    private static readonly PerHost<TutorialViewController?> Kept = new();

    /// <summary>
    /// The stages of the main tutorial in their order. Each value is a bit of <see cref="curStepInt"/>, which is cleared when the
    /// stage is done. Only the last value stands for the whole finished tutorial.
    /// </summary>
    public enum MType
    {
        battleTutorial = TutorialStage.FirstBattle,
        makeTeam = TutorialStage.Team,
        qiangHua = TutorialStage.Enhancement,
        disc = TutorialStage.Disc,
        battle2Tutorial = TutorialStage.SecondBattle,
        mission = TutorialStage.Mission,
        gacha = TutorialStage.Gacha,
        end = TutorialSteps.Finished,
    }

    private TutorialViewController()
    {
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.YAN_ON, StopApEvent);

        // The "friendly tutorials" are the short guides to single features.
        InitFriendlyTutorial();
    }

    public static TutorialViewController Inst => Kept.Value ??= new TutorialViewController();

    public static bool isTutorial => DataManage.GetInstance().playerData?.tutorialStep != TutorialSteps.Finished;

    /// <summary>
    /// The stage or the guide that runs now, or null. While a stage or a guide runs, the back key does nothing, and the message
    /// about a new day waits.
    /// </summary>
    public ITutorialLogic? curLogic { get; set; }

    /// <summary>Called once at the end of the whole tutorial, or of the guide that runs now.</summary>
    public Action? endCall { get; set; }

    /// <summary>
    /// The player's progress in the main tutorial. The device keeps a copy, by which the next start knows what to download.
    /// </summary>
    public int curStepInt
    {
        get => DataManage.GetInstance().playerData?.tutorialStep ?? TutorialSteps.Finished;
        set
        {
            DataManage.GetInstance().playerData?.tutorialStep = value;
            Preferences.SetInt("TutorialStep", value);
            Preferences.Save();
        }
    }

    /// <summary>The stage that comes next, or <see cref="MType.end"/> if none is left.</summary>
    public MType curStep
    {
        get
        {
            if (curStepInt == TutorialSteps.Finished) return MType.end;

            var stage = GetStep(curStepInt);
            return stage is > 0 and <= (int)MType.gacha ? (MType)stage : MType.end;
        }
    }

    public static TutorialViewController GetInstance() => Inst;

    public static int GetInitStep() => TutorialSteps.Beginning;

    /// <summary>The value of the stage that comes next. If no stage is left, this is 0 or a value above the last stage.</summary>
    /// <param name="inif">The progress, as in <see cref="curStepInt"/>.</param>
    public static int GetStep(int inif)
    {
        var stages = inif & StageBits;

        // A number and its negative have only their lowest bit in common.
        return stages & -stages;
    }

    /// <summary>Gives a hero of the running battle another attack value, and builds the hero's skills anew from it.</summary>
    public static void ChangeAttack(UserUnitData unitData, int attack)
    {
        var hero = TutorialBattleManage.Inst!.Queue!.heroTroops.First(logic => logic.unitData.unitId == unitData.unitId);
        hero.unitData.attack = attack;
        hero.InitSkill();
    }

    /// <summary>Marks a stage of the main tutorial as done, only on this device.</summary>
    public void SetStepEnd(MType type) => curStepInt &= ~(int)type;

    public void SaveStepEnd(MType type)
    {
        SetStepEnd(type);
        Save(curStepInt);
    }

    public void DoTutorial()
    {
        if (curLogic is null) DoTutorial(curStep);
    }

    public void DoTutorial(MType mtype)
    {
        Log.Warning("DoTutorial", mtype);
        if (LogicOf(mtype) is not { } logic)
        {
            // Until the server has saved this, the home screen doesn't show its news. So a refused request is sent once more.
            if (mtype == MType.end) Save(TutorialSteps.Finished).Refused(() => Save(TutorialSteps.Finished));
            Dispose();
            return;
        }

        curLogic = logic;
        logic.SetEndAction(() =>
        {
            // After a battle the player isn't at home. The next stage starts when the home screen is shown.
            if (mtype is MType.battleTutorial or MType.battle2Tutorial) curLogic = null;
            else DoTutorial(curStep);
        });
        logic.StartLogic();
    }

    /// <summary>
    /// Called when a story scene begins or ends. In the tutorial's battles, the units gain no energy during a scene.
    /// </summary>
    public void StopApEvent(EngineEvent ee) => TutorialBattleManage.Inst?.IsYanOn = ee.eventParams is true;

    /// <summary>Later stages and guides get another controller.</summary>
    public void Dispose()
    {
        var logic = curLogic;
        var whenOver = endCall;
        curLogic = null;
        endCall = null;
        logic?.Dispose();
        CloseTutorialView();
        DisposeAllFriendlyTutorial();
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.YAN_ON, StopApEvent);
        if (Kept.Value == this) Kept.Value = null;
        whenOver?.Invoke();
    }

    private static ITutorialLogic? LogicOf(MType stage) => stage switch
    {
        MType.battleTutorial => new TutorialBattleLogic(),
        MType.makeTeam => new TutorialMakeTeamLogic(),
        MType.qiangHua => new TutorialQiangHuaLogic(),
        MType.disc => new TutorialDiscLogic(),
        MType.battle2Tutorial => new TutorialBattle2Logic(),
        MType.mission => new TutorialMissionLogic(),
        MType.gacha => new TutorialGachaLogic(),
        _ => null,
    };

    private static SetTutorialStepApi Save(int step) => SceneConstant.UIContainer.Ask<SetTutorialStepApi>(
        request => request.SetTutorialStep(step));
}
