/*
 * In each late frame the running battle's countdown is read, but the number, colour and beat are
 * renewed only when the seconds differ from those last shown.
 */
namespace Yorunami.Client;

/// <summary>Shows the seconds that are left in the arena and in PVP.</summary>
public sealed class MatchClock : Component
{
    private const int UrgentSeconds = 10;
    private const float BeatScale = 1.35f, BeatSeconds = 0.35f;

    private static readonly Color Urgent = Color.FromRgb(0xFF5A6B);

    [Wired] public Counter seconds = null!;

    private int shown = -1;

    protected override void OnLateFrame()
    {
        var countdown = BattleManage.Running.Countdown;
        seconds.Enabled = countdown.IsShown;
        if (!countdown.IsShown || countdown.SecondsLeft == shown) return;
        shown = countdown.SecondsLeft;
        seconds.Show(shown);
        // The limit itself isn't urgent: 10 is still white and silent, and 9 is the first to
        // change colour and beat.
        seconds.Color = shown < UrgentSeconds ? Urgent : Color.White;
        if (shown < UrgentSeconds) Beat();
    }

    private void Beat()
    {
        seconds.Transform.LocalScale = new Vector3(BeatScale);
        // Unscaled time keeps the beat equally long at every battle speed.
        seconds.Transform.TweenScale(1, BeatSeconds).Eased(Ease.OutQuad).Unscaled();
        BattleSounds.Play(BattleSounds.Countdown);
    }
}
