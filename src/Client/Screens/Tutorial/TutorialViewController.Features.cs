using static Yorunami.Client.PlayerPrefsData;

namespace Yorunami.Client;

// The short guides with which features introduce themselves, each once. Sets hold a bit for each FriendlyType.
public sealed partial class TutorialViewController
{
    private readonly List<TriggerItem> triggerItems = [];
    private int _curFriendlyStepPreInt;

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

    /// <summary>The armed set: triggered or interrupted, and waiting for their screen. It stays on the device.</summary>
    public int curFriendlyStepPreInt
    {
        get => GetInt(MIntType.FriendlyStep, _curFriendlyStepPreInt);
        set => SetInt(MIntType.FriendlyStep, _curFriendlyStepPreInt = value);
    }

    /// <summary>The done set, which the server keeps. It may have refused to note something that this device remembers.</summary>
    public int curFriendLyStepInt
    {
        get => GetInt(MIntType.curFriendLyStepInt) | (DataManage.GetInstance().playerData?.tutorialFriendlyStep ?? 0);
        set
        {
            DataManage.GetInstance().playerData?.tutorialFriendlyStep = value;
            SetInt(MIntType.curFriendLyStepInt, value);
        }
    }

    // The controller may be older than the login, which only then tells what is done.
    private IEnumerable<TriggerItem> Pending => triggerItems.Where(item => IsDue(item.type));

    public bool IsCompleteTutorial(FriendlyType type) => (curFriendLyStepInt & BitOf(type)) != 0;

    public bool isExFriendlyTutorial(FriendlyType type) => (_curFriendlyStepPreInt & BitOf(type)) != 0;

    /// <summary>An event serves the first guide in this order that it concerns.</summary>
    public void InitFriendlyTutorial()
    {
        _curFriendlyStepPreInt = GetInt(MIntType.FriendlyStep);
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

    /// <summary>Home was shown before, but had something else to tell first.</summary>
    public void BeginAtHome(MyPage home)
    {
        TryShowFriendlyTutorial(GlobalEventType.OnViewShow, [home]);
        TriggerFriendlyTutorial(GlobalEventType.OnViewShow, [home]);
    }

    public void TriggerFriendlyTutorial(Enum e, object?[] args)
    {
        if (Pending.FirstOrDefault(each => each.IsTriggeredBy(e, args)) is not { } item) return;
        if (item.showEventType is null) DoTutorial(item);
        else curFriendlyStepPreInt |= BitOf(item.type);
    }

    public void TryShowFriendlyTutorial(Enum e, object?[] args)
    {
        var armed = Pending.Where(each => IsArmed(each.type));
        if (armed.FirstOrDefault(each => each.IsShownBy(e, args)) is { } item) DoTutorial(item);
    }

    /// <summary>Does nothing while another logic runs, or pages or a box are read. The guide's end disposes this controller.</summary>
    public void DoTutorial(TriggerItem item)
    {
        Log.LogInfo("DoTutorial", item.type, curLogic);
        if (curLogic is not null || IsShowingPages || !MessageBoxManage.IsIdle) return;
        var logic = item.createLogic();
        (curFriendlyPreStep, curLogic) = (item.type, logic);
        logic.SetEndAction(() =>
        {
            if (curLogic?.IsOnEndSave() == true) SetStepEnd(item.type);
            Dispose();
        });
        logic.StartLogic();
    }

    /// <summary>Ends the running guide, which comes again at its next occasion, even if it counts as done.</summary>
    public void Interrupt()
    {
        if (curLogic?.IsOnEndSave() == false) curFriendlyStepPreInt |= BitOf(curFriendlyPreStep);
        Dispose();
    }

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

    private bool IsArmed(FriendlyType type) => (curFriendlyStepPreInt & BitOf(type)) != 0;

    private bool IsDue(FriendlyType type) => !IsCompleteTutorial(type) || IsArmed(type);

    private static int BitOf(FriendlyType type) => 1 << (int)type;
}
