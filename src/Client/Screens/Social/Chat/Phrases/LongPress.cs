namespace Yorunami.Client;

internal struct LongPress
{
    private const float LongSeconds = 1;

    private float heldSeconds;
    private bool isHeld;

    public void Begin()
    {
        heldSeconds = 0;
        isHeld = true;
    }

    public void End() => isHeld = false;

    /// <summary>
    /// Adds the time of this frame, and returns whether the press has just become a long one. Call it in every frame.
    /// </summary>
    public bool Advance()
    {
        if (!isHeld) return false;

        heldSeconds += Clock.UnscaledDelta;
        if (heldSeconds <= LongSeconds) return false;

        End();
        return true;
    }
}
