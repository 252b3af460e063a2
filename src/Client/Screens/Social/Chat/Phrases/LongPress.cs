namespace Yorunami.Client;

/// <summary>Measures how long a press lasts, to find out when it has become a long one.</summary>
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

    /// <summary>Counts the time of this frame. To be called in every frame.</summary>
    /// <returns>Whether the press has become a long one just now. This is true only once for each press.</returns>
    public bool Advance()
    {
        if (!isHeld) return false;

        heldSeconds += Clock.UnscaledDelta;
        if (heldSeconds <= LongSeconds) return false;

        End();
        return true;
    }
}
