namespace Yorunami.Client;

/// <summary>Knows where the player stands in the tutorial, and whether one of its steps is running.</summary>
public sealed class TutorialViewController
{
    public const int Finished = 999;

    private static TutorialViewController? _inst;

    /// <summary>The stages in their order. Each but the last is a bit of the progress, cleared when the stage is done.</summary>
    public enum MType
    {
        battleTutorial = 2,
        makeTeam = 4,
        qiangHua = 8,
        disc = 16,
        battle2Tutorial = 32,
        mission = 64,
        gacha = 128,
        end = Finished,
    }

    public static TutorialViewController Inst => _inst ??= new TutorialViewController();
    public static bool isTutorial => DataManage.GetInstance().playerData?.tutorialStep != Finished;

    /// <summary>The step that runs now. While there is one, the back key rests and a new login day waits.</summary>
    public object? curLogic { get; set; }

    /// <summary>Runs once when the running step is over.</summary>
    public Action? endCall { get; set; }

    /// <summary>The overlay that guides the player, while there is one.</summary>
    public Component? view { get; set; }

    public int curStepInt
    {
        get => DataManage.GetInstance().playerData?.tutorialStep ?? Finished;
        set
        {
            DataManage.GetInstance().playerData?.tutorialStep = value;
            Preferences.SetInt("TutorialStep", value);
            Preferences.Save();
        }
    }

    public MType curStep => curStepInt == Finished
        ? MType.end
        : Enum.GetValues<MType>().FirstOrDefault(stage => stage != MType.end && (curStepInt & (int)stage) != 0, MType.end);

    public static int GetInitStep() => 511;

    public void CloseTutorialView()
    {
        if (view != null) view.Owner.Destroy();
        view = null;
    }

    public void Dispose()
    {
        var parked = endCall;
        (curLogic, endCall, _inst) = (null, null, null);
        parked?.Invoke();
    }
}
