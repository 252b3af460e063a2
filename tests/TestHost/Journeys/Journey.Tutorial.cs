namespace Yorunami.TestHost;

// A player who does what the guide asks for, and nothing else.
public sealed partial class Journey
{
    private static TutorialView? Overlay => TutorialViewController.Inst.view;

    /// <summary>The finger points at something that a tap, or the drag that it shows, would reach now.</summary>
    public bool IsFingerWaiting => ShowsDrag || (Overlay is { AwaitsPress: true } overlay && Fingers.CanReach(overlay.curBtn.Owner));

    private static bool ShowsDrag => Overlay?.hand is { io: true, IsRunning: true };

    /// <summary>A quest's result has no finger: it says by itself where to tap.</summary>
    private string? InvitationOfTheResult => Overlay?.maskImg.IsRunning == false && GameView.TryGetView<BattleResultPanelScript>() != null
        ? Array.Find(["RankUpAnima", "FirstClearRewardAnima", "keepBtn", "Panel_2"], CanTap)
        : null;

    public void WaitForFinger() => WaitUntil(() => IsFingerWaiting, seconds: 60, "the guide's finger");

    /// <summary>Taps where the finger points, as soon as it does.</summary>
    public void TapFinger(int times = 1)
    {
        for (var tap = 0; tap < times; tap++)
        {
            WaitForFinger();
            if (ShowsDrag) Drag(Overlay!.fingerPrefab.ScreenRect.Centre, Overlay.fingerPrefab.ScreenRect.Centre + new Vector2(0, 107));
            else TapAt(Overlay!.curBtnRect.ScreenRect.Centre);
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

    /// <summary>Taps wherever the finger points, through results and past the question about voices, until the condition holds.</summary>
    public void FollowFingerUntil(Func<bool> isThere)
    {
        while (true)
        {
            WaitUntil(() => isThere() || IsFingerWaiting || InvitationOfTheResult is not null || Find<AbPreLoadPopup>() != null,
                seconds: 240, "the guide's finger");
            if (isThere()) return;
            if (IsFingerWaiting) TapFinger();
            else if (InvitationOfTheResult is { } invitation) TapAtOnce(invitation);
            else if (CanTap("withoutVoices")) TapAtOnce("withoutVoices");
            else Host.Step();
        }
    }
}
