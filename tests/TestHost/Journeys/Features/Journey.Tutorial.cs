namespace Yorunami.TestHost;

// A player who does what the guide asks for, and nothing else.
public sealed partial class Journey
{
    private static TutorialView? Overlay => TutorialViewController.Inst.view;

    /// <summary>Whether the guide's finger shows a drag, or a tap on something that can be reached now.</summary>
    public bool IsFingerWaiting =>
        ShowsDrag || (Overlay is { AwaitsPress: true } overlay && Fingers.CanReach(overlay.curBtn.Owner));

    private static bool ShowsDrag => Overlay is { IsAside: false, hand: { io: true, IsRunning: true } };

    // Where to tap on a screen for which the guide has no finger, or null if no such screen is open.
    private static Vector2? Invitation
    {
        get
        {
            var view = ViewController.GetInstance().Peek();
            if (view is AbPreLoadPopup) return Fingers.PointOn("withoutVoices");

            var hasSummon = Fingers.Active<GachaEffect>().Any(summon => summon.CanSkip);
            if (view is GachaResultsShowUI or MessageBox && hasSummon) return Screen.Rect.Centre;

            var showsResult = GameView.TryGetView<BattleResultPanelScript>() != null;
            if (Overlay?.maskImg.IsRunning != false || !showsResult) return null;
            return WaysThroughResult.Select(Fingers.PointOn).FirstOrDefault(point => point != null);
        }
    }

    public void WaitForFinger() => WaitUntil(() => IsFingerWaiting, seconds: 60, "the guide's finger");

    /// <summary>Taps where the finger points, as soon as it does.</summary>
    public void TapFinger(int times = 1)
    {
        for (var tap = 0; tap < times; tap++)
        {
            WaitForFinger();
            if (ShowsDrag)
            {
                var start = Overlay!.fingerPrefab.ScreenRect.Centre;
                Drag(start, start + new Vector2(0, 107));
            }
            else
            {
                TapAt(Overlay!.curBtnRect.ScreenRect.Centre);
            }
        }
    }

    /// <summary>Taps where the finger points, and fails unless that is the control at this path.</summary>
    public void TapFingerOn(string path)
    {
        WaitForFinger();
        var control = TutorialView.Find(path)?.ScreenRect.Centre;
        if (control is null || Vector2.Distance(control.Value, Overlay!.curBtnRect.ScreenRect.Centre) > 4)
            throw Failure($"The finger does not point at {path}");
        TapFinger();
    }

    /// <summary>Taps wherever the finger points or the screen invites, until the condition holds.</summary>
    public void FollowFingerUntil(Func<bool> isThere)
    {
        while (true)
        {
            WaitUntil(() => isThere() || IsFingerWaiting || Invitation is not null, seconds: 240, "the guide's finger");
            if (isThere()) return;
            if (IsFingerWaiting) TapFinger();
            else TapAt(Invitation!.Value);
        }
    }
}
