using static Yorunami.Client.PlayerPrefsData;

namespace Yorunami.Client;

// The short guides to features, each of which comes once. A set of guides is a number with a bit for each FriendlyType.
public sealed partial class TutorialViewController
{
    private readonly List<TriggerItem> triggerItems = [];

    // A copy of curFriendlyStepPreInt. It is that of the present player, since each login makes a new controller.
    private int copyOfStepPreInt;

    public enum FriendlyType
    {
        raidEvent1 = 1,
        raidEvent2,
        raidEvent3,
        raidEvent4,
        arena,
        guild,
        specialFB,
        gayBarOpen,
    }

    /// <summary>The guide that was started last.</summary>
    public FriendlyType curFriendlyPreStep { get; private set; }

    /// <summary>
    /// The short guides that have been triggered or interrupted and wait for their screen, as a number with a bit for each
    /// <see cref="FriendlyType"/>. The device keeps it.
    /// </summary>
    public int curFriendlyStepPreInt
    {
        get => GetInt(MIntType.FriendlyStep, copyOfStepPreInt);
        set
        {
            copyOfStepPreInt = value;
            SetInt(MIntType.FriendlyStep, value);
        }
    }

    /// <summary>
    /// The short guides that the player has finished, as a number with a bit for each <see cref="FriendlyType"/>. The server
    /// keeps it, and the device does too, in case that the server refuses a change.
    /// </summary>
    public int curFriendLyStepInt
    {
        get => GetInt(MIntType.curFriendLyStepInt) | (DataManage.GetInstance().playerData?.tutorialFriendlyStep ?? 0);
        set
        {
            DataManage.GetInstance().playerData?.tutorialFriendlyStep = value;
            SetInt(MIntType.curFriendLyStepInt, value);
        }
    }

    // The guides that can still come. This is found out anew each time, because a reply can tell that another guide is done.
    private IEnumerable<TriggerItem> Pending => triggerItems.Where(item => IsDue(item.type));

    public bool IsCompleteTutorial(FriendlyType type) => (curFriendLyStepInt & BitOf(type)) != 0;

    /// <summary>Whether a guide has been triggered or interrupted, and waits for its screen.</summary>
    public bool isExFriendlyTutorial(FriendlyType type) => (copyOfStepPreInt & BitOf(type)) != 0;

    /// <summary>
    /// Adds the short guides to all features. If an event could start several of them, the one that was added first comes.
    /// </summary>
    public void InitFriendlyTutorial()
    {
        copyOfStepPreInt = GetInt(MIntType.FriendlyStep);
        AddFriendlyTutorial(TutorialArenaLogic.CreateTrgger());
        AddFriendlyTutorial(TutorialSpecialFB.CreatTrigger());
        AddFriendlyTutorial(TutorialGayBarOpenLogic.CreatTrigger());
        AddFriendlyTutorial(TutorialRaidEventLogic.CreatTrigger());
        AddFriendlyTutorial(TutorialRaidEventLogic2.CreatTrigger());
        AddFriendlyTutorial(TutorialRaidEventLogic3.CreatTrigger());
        AddFriendlyTutorial(TutorialRaidEventLogic4.CreatTrigger());
    }

    public void AddFriendlyTutorial(TriggerItem item)
    {
        if (!IsDue(item.type)) return;
        triggerItems.Add(item);
        if (item.showEventType is { } shown) GlobalEvent.inst.AddEvent(shown, TryShowFriendlyTutorial);
        foreach (var trigger in item.TriggerEvents) GlobalEvent.inst.AddEvent(trigger, TriggerFriendlyTutorial);
    }

    /// <summary>
    /// Starts a short guide, if one waits for the home screen. Called when the home screen has told the player all its news.
    /// </summary>
    public void BeginAtHome(MyPage home)
    {
        TryShowFriendlyTutorial(GlobalEventType.OnViewShow, [home]);
        TriggerFriendlyTutorial(GlobalEventType.OnViewShow, [home]);
    }

    /// <summary>Handles an event that may trigger a guide. The guide starts now, or waits for its screen if it has one.</summary>
    public void TriggerFriendlyTutorial(Enum e, object?[] args)
    {
        if (Pending.FirstOrDefault(each => each.IsTriggeredBy(e, args)) is not { } item) return;
        if (item.showEventType is null) DoTutorial(item);
        else curFriendlyStepPreInt |= BitOf(item.type);
    }

    /// <summary>Handles an event that may bring the screen for which a triggered guide waits.</summary>
    public void TryShowFriendlyTutorial(Enum e, object?[] args)
    {
        var armed = Pending.Where(each => IsArmed(each.type));
        if (armed.FirstOrDefault(each => each.IsShownBy(e, args)) is { } item) DoTutorial(item);
    }

    /// <summary>
    /// Starts a guide, unless another one runs or the player is reading pages or a message box. The end of the guide disposes
    /// this controller.
    /// </summary>
    public void DoTutorial(TriggerItem item)
    {
        Log.LogInfo("DoTutorial", item.type, curLogic);
        if (curLogic is not null || IsShowingPages || !MessageBoxManage.IsIdle) return;

        var logic = item.createLogic();
        curFriendlyPreStep = item.type;
        curLogic = logic;
        logic.SetEndAction(() =>
        {
            if (curLogic?.IsOnEndSave() == true) SetStepEnd(item.type);
            Dispose();
        });
        logic.StartLogic();
    }

    /// <summary>Ends the running guide before its time. It comes again another time, even if it already counts as done.</summary>
    public void Interrupt()
    {
        // A guide that counts as done only at its end comes again anyway. Any other one has to be noted.
        if (curLogic?.IsOnEndSave() == false) curFriendlyStepPreInt |= BitOf(curFriendlyPreStep);
        Dispose();
    }

    /// <summary>Marks a short guide as done, on this device and on the server.</summary>
    public void SetStepEnd(FriendlyType type)
    {
        curFriendlyStepPreInt &= ~BitOf(type);
        curFriendLyStepInt |= BitOf(type);
        SceneConstant.UIContainer.Ask<SetTutorialStepApi>(request => request.SetFriendlyTutorialStep(curFriendLyStepInt));
        if (triggerItems.Find(each => each.type == type) is { } item) DisposeFriendlyTutorial(item);
    }

    public void DisposeFriendlyTutorial(TriggerItem item)
    {
        if (!triggerItems.Remove(item)) return;
        if (item.showEventType is { } shown) GlobalEvent.inst.RemoveEvent(shown, TryShowFriendlyTutorial);
        foreach (var trigger in item.TriggerEvents) GlobalEvent.inst.RemoveEvent(trigger, TriggerFriendlyTutorial);
    }

    public void DisposeAllFriendlyTutorial() => triggerItems.ToList().ForEach(DisposeFriendlyTutorial);

    // The same as isExFriendlyTutorial, but from the value that the device keeps, and not from the copy.
    private bool IsArmed(FriendlyType type) => (curFriendlyStepPreInt & BitOf(type)) != 0;

    private bool IsDue(FriendlyType type) => !IsCompleteTutorial(type) || IsArmed(type);

    private static int BitOf(FriendlyType type) => 1 << (int)type;
}
