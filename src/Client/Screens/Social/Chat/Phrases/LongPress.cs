namespace Yorunami.Client;

/// <summary>Tells when a press has lasted for more than a second.</summary>
internal struct LongPress
{
    private const float Seconds = 1;

    private float PressTime;
    private bool isInputTextPressed;

    public void Begin() => (PressTime, isInputTextPressed) = (0, true);

    public void End() => isInputTextPressed = false;

    /// <summary>Ask in every frame; it is true once.</summary>
    public bool IsDue()
    {
        if (!isInputTextPressed || (PressTime += Clock.UnscaledDelta) <= Seconds) return false;
        End();
        return true;
    }
}
