namespace Yorunami.TestHost;

// A player who does what the guide asks for, and nothing else.
public sealed partial class Journey
{
    private static TutorialView? Overlay => TutorialViewController.Inst.view;

    /// <summary>The finger points at something that a tap, or the drag that it shows, would reach now.</summary>
    public bool IsFingerWaiting =>
        ShowsDrag || (Overlay is { AwaitsPress: true } overlay && Fingers.CanReach(overlay.curBtn.Owner));

    private static bool ShowsDrag => Overlay is { IsAside: false, hand: { io: true, IsRunning: true } };

    /// <summary>A result, a summon and the question about voices have no finger: they say by themselves where to tap.</summary>
    private static Vector2? Invitation => ViewController.GetInstance().Peek() switch
    {
        AbPreLoadPopup => Fingers.PointOn("withoutVoices"),
        GachaResultsShowUI or MessageBox when Fingers.Active<GachaEffect>().Any(summon => summon.CanSkip) => Screen.Rect.Centre,
        _ when Overlay?.maskImg.IsRunning == false && GameView.TryGetView<BattleResultPanelScript>() != null =>
            new[] { "RankUpAnima", "FirstClearRewardAnima", "keepBtn", "Panel_2" }.Select(Fingers.PointOn)
                .FirstOrDefault(point => point != null),
        _ => null,
    };

    public void WaitForFinger() => WaitUntil(() => IsFingerWaiting, seconds: 60, "the guide's finger");

    /// <summary>Taps where the finger points, as soon as it does.</summary>
    public void TapFinger(int times = 1)
    {
        for (var tap = 0; tap < times; tap++)
        {
            WaitForFinger();
            if (ShowsDrag)
            {
                Drag(Overlay!.fingerPrefab.ScreenRect.Centre,
                    Overlay.fingerPrefab.ScreenRect.Centre + new Vector2(0, 107));
            }
            else
            {
                TapAt(Overlay!.curBtnRect.ScreenRect.Centre);
            }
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
