namespace Yorunami.TestHost;

// A player who does what the guide asks for, and nothing else.
public sealed partial class Journey
{
    private static TutorialView? Overlay => TutorialViewController.Inst.view;

    /// <summary>The finger points at something that a tap would reach now.</summary>
    public bool IsFingerWaiting => Overlay is { AwaitsPress: true } overlay && Fingers.CanReach(overlay.curBtn.Owner);

    public void WaitForFinger() => WaitUntil(() => IsFingerWaiting, seconds: 60, "the guide's finger");

    /// <summary>Taps where the finger points, as soon as it does.</summary>
    public void TapFinger(int times = 1)
    {
        for (var tap = 0; tap < times; tap++)
        {
            WaitForFinger();
            TapAt(Overlay!.curBtnRect.ScreenRect.Centre);
        }
    }

    /// <summary>Taps where the finger points, which must be the control at that path.</summary>
    public void TapFingerOn(string path)
    {
        WaitForFinger();
        var control = TutorialView.Find(path)?.ScreenRect.Centre;
        if (control is null || Vector2.Distance(control.Value, Overlay!.curBtnRect.ScreenRect.Centre) > 4)
            throw Failure($"The finger does not point at {path}");
        TapFinger();
    }

    /// <summary>Taps wherever the finger points, until the condition holds.</summary>
    public void FollowFingerUntil(Func<bool> isThere)
    {
        while (true)
        {
            WaitUntil(() => isThere() || IsFingerWaiting, seconds: 60, "the guide's finger");
            if (isThere()) return;
            TapFinger();
        }
    }
}
