namespace Yorunami.Client;

/// <summary>Knows where the player stands in the tutorial, starts its stages one after the other, and owns the overlay.</summary>
public sealed partial class TutorialViewController
{
    private const int StageBits = 0xFFFE;

    private static readonly PerHost<TutorialViewController?> Kept = new();

    /// <summary>The stages in their order. Each but the last is a bit of the progress, cleared when the stage is done.</summary>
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
        InitFriendlyTutorial();
    }

    public static TutorialViewController Inst => Kept.Value ??= new TutorialViewController();
    public static bool isTutorial => DataManage.GetInstance().playerData?.tutorialStep != TutorialSteps.Finished;

    /// <summary>The logic that runs now. While there is one, the back key rests and a new login day waits.</summary>
    public ITutorialLogic? curLogic { get; set; }

    /// <summary>Runs once when the running logic is over.</summary>
    public Action? endCall { get; set; }

    /// <summary>
    /// The stored copy is the device's and only tells the next start what to download; the player's record counts.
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

    public MType curStep =>
        curStepInt != TutorialSteps.Finished && GetStep(curStepInt) is > 0 and <= (int)MType.gacha and var stage
            ? (MType)stage
            : MType.end;

    public static TutorialViewController GetInstance() => Inst;

    public static int GetInitStep() => TutorialSteps.Beginning;

    /// <summary>The lowest of the bits 1 to 15 that is set, or 0.</summary>
    public static int GetStep(int inif) => inif & StageBits & -(inif & StageBits);

    /// <summary>Gives a hero of the running battle another attack, and builds their skills anew from it.</summary>
    public static void ChangeAttack(UserUnitData unitData, int attack)
    {
        var hero = TutorialBattleManage.Inst!.Queue!.heroTroops.First(logic => logic.unitData.unitId == unitData.unitId);
        hero.unitData.attack = attack;
        hero.InitSkill();
    }

    public void SetStepEnd(MType type) => curStepInt &= ~(int)type;

    /// <summary>Marks the stage as done, here and on the server.</summary>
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
            // Home greets the player only then, so a refusal is not left to home's next showing.
            if (mtype == MType.end) Save(TutorialSteps.Finished).Refused(() => Save(TutorialSteps.Finished));
            Dispose();
            return;
        }

        // A battle ends away from home, whose next showing starts what follows.
        var endsAway = mtype is MType.battleTutorial or MType.battle2Tutorial;
        curLogic = logic;
        logic.SetEndAction(endsAway ? () => curLogic = null : () => DoTutorial(curStep));
        logic.StartLogic();
    }

    /// <summary>No energy grows in the tutorial's battles while a scene plays.</summary>
    public void StopApEvent(EngineEvent ee) => TutorialBattleManage.Inst?.IsYanOn = ee.eventParams is true;

    public void Dispose()
    {
        var (logic, parked) = (curLogic, endCall);
        (curLogic, endCall) = (null, null);
        logic?.Dispose();
        CloseTutorialView();
        DisposeAllFriendlyTutorial();
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.YAN_ON, StopApEvent);
        if (Kept.Value == this) Kept.Value = null;
        parked?.Invoke();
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
