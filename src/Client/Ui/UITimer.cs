namespace Yorunami.Client;

/// <summary>Raises an event every <see cref="step"/> seconds of game time, at most once a fixed step.</summary>
public sealed class UITimer : Component
{
    public float step = 1;
    public Action? StepEvent;
    public bool isPause;

    private double sartNum;

    public void Pause() => isPause = true;

    public void Play() => isPause = false;

    public void RePlay() => (sartNum, isPause) = (0, false);

    protected override void OnFixedStep()
    {
        if (isPause) return;

        // In double precision fifty steps make a second; in single they fall short of it.
        sartNum += Math.Round(Clock.FixedStep, 6);
        if (sartNum < step - 1e-6) return;
        sartNum -= step;
        StepEvent?.Invoke();
    }
}
