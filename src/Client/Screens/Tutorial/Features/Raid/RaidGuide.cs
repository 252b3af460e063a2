namespace Yorunami.Client;

/// <summary>One of the four guides of the raid. It counts as done only at its end, and else comes again.</summary>
public abstract class RaidGuide : TutorialFeatureLogic
{
    protected const string Wall = "RaidEventView/content/win1/";
    protected const float CircleSeconds = 2;

    private const float CaptionHeight = 18;

    private readonly EventListeners setbacks = new();

    public override bool IsOnEndSave() => true;

    /// <summary>What the sequence waits for never comes after a refusal, or once the guild is gone.</summary>
    public override void StartLogic()
    {
        setbacks.Add(EngineEventType.RAID_CANNT_FIGHT, _ => Fail());
        setbacks.Add(GlobalEventType.OnExitGuild, _ => Fail());
        Begin();
    }

    /// <summary>Ends unrecorded.</summary>
    public void Fail()
    {
        if (TutorialViewController.Inst.curLogic == this) TutorialViewController.Inst.Dispose();
        ListenForTheNext();
    }

    public override void End()
    {
        base.End();
        OnEnded();
        ListenForTheNext();
    }

    public override void Dispose()
    {
        setbacks.RemoveAll();
        base.Dispose();
    }

    protected static void Circle(string path)
    {
        if (TutorialView.Find(path) is { } spot) View.LightSpot().ShowCircalEffect(spot);
    }

    protected static void Hide() => View.HideFingerAndCircal();

    /// <summary>A beat that rings something, and darkens the rest meanwhile.</summary>
    protected ClickBtnMachine.MItem Flash(string path, float seconds, bool snug = false) =>
        Beat().SetFlashPath(path, seconds, Vector2.Zero).SetCheckOkDo(() => View.LightSpot(snug, below: snug ? CaptionHeight : 0));

    protected virtual void Begin() => base.StartLogic();

    protected virtual void OnEnded() { }

    // The triggers went with the old controller.
    private static void ListenForTheNext() => TutorialViewController.GetInstance();
}
