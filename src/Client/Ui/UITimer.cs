namespace Yorunami.Client;

/// <summary>Calls a function again and again, at fixed intervals of game time.</summary>
public sealed class UITimer : Component
{
    /// <summary>In seconds.</summary>
    public float step = 1;
    public Action? StepEvent;
    public bool isPause;

    // The seconds since the function was last called.
    private double sartNum;

    public void Pause() => isPause = true;

    public void Play() => isPause = false;

    public void RePlay()
    {
        sartNum = 0;
        isPause = false;
    }

    protected override void OnFixedStep()
    {
        if (isPause) return;

        // Fifty fixed steps have to make exactly a second. In single precision they would be a little less.
        sartNum += Math.Round(Clock.FixedStep, 6);
        if (sartNum < step - 1e-6) return;
        sartNum -= step;
        StepEvent?.Invoke();
    }
}
