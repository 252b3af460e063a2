using static Yorunami.Client.PlayerPrefsData;

namespace Yorunami.Client;

// The short guides to features. Each guide comes once. A set of guides is a number with a bit for each FriendlyType.
public sealed partial class TutorialViewController
{
    private readonly List<TriggerItem> triggerItems = [];

    // The same number as curFriendlyStepPreInt, in case the device loses it.
    private int _curFriendlyStepPreInt;

    /// <summary>
    /// The features with a short guide, and <see cref="guild"/>, which has none. <see cref="gayBarOpen"/> is the night stall, and
    /// <see cref="specialFB"/> the special map.
    /// </summary>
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
    /// The short guides that still have to be shown. They were triggered and wait for their screen, or they were interrupted.
    /// The device keeps this number.
    /// </summary>
    public int curFriendlyStepPreInt
    {
        get => GetInt(MIntType.FriendlyStep, fallback: _curFriendlyStepPreInt);
        set
        {
            _curFriendlyStepPreInt = value;
            SetInt(MIntType.FriendlyStep, value);
        }
    }

    /// <summary>
    /// The short guides that are done. The server keeps this number. The device keeps it too, in case that the server refuses a
    /// change.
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

    // Looked up anew each time, because any reply of the server can tell that a guide is done.
    private IEnumerable<TriggerItem> Unfinished => triggerItems.Where(item => IsUnfinished(item.type));

    public bool IsCompleteTutorial(FriendlyType type) => Contains(curFriendLyStepInt, type);

    public bool isExFriendlyTutorial(FriendlyType type) => Contains(curFriendlyStepPreInt, type);

    /// <summary>If an event could start several guides, the guide that was added first comes.</summary>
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
        if (!IsUnfinished(item.type)) return;
        triggerItems.Add(item);
        if (item.showEventType is { } shown) GlobalEvent.inst.AddEvent(shown, TryShowFriendlyTutorial);
        foreach (var trigger in item.TriggerEvents) GlobalEvent.inst.AddEvent(trigger, TriggerFriendlyTutorial);
    }

    /// <summary>
    /// Starts a short guide, if there is one for the home screen. Guides have to wait until the home screen has told the player
    /// all its news. Then it calls this.
    /// </summary>
    public void BeginAtHome(MyPage home)
    {
        TryShowFriendlyTutorial(GlobalEventType.OnViewShow, [home]);

        // A guide that is triggered here and waits for the home screen is shown when the player comes home again.
        TriggerFriendlyTutorial(GlobalEventType.OnViewShow, [home]);
    }

    /// <summary>
    /// Handles an event that may trigger a guide. If the guide has a screen on which it is shown, it waits for this screen.
    /// Otherwise it starts now.
    /// </summary>
    public void TriggerFriendlyTutorial(Enum e, object?[] args)
    {
        if (Unfinished.FirstOrDefault(each => each.IsTriggeredBy(e, args)) is not { } item) return;
        if (item.showEventType is null) DoTutorial(item);
        else curFriendlyStepPreInt |= BitOf(item.type);
    }

    public void TryShowFriendlyTutorial(Enum e, object?[] args)
    {
        var waiting = Unfinished.Where(each => Contains(curFriendlyStepPreInt, each.type));
        if (waiting.FirstOrDefault(each => each.IsShownBy(e, args)) is { } item) DoTutorial(item);
    }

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

    /// <summary>The guide comes again another time, even if it already counts as done.</summary>
    public void Interrupt()
    {
        // A guide that counts as done only at its end comes again by itself.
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

    private bool IsUnfinished(FriendlyType type) => !IsCompleteTutorial(type) || Contains(curFriendlyStepPreInt, type);

    private static bool Contains(int guides, FriendlyType type) => (guides & BitOf(type)) != 0;

    private static int BitOf(FriendlyType type) => 1 << (int)type;
}
