namespace Yorunami.Client;

/// <summary>A text that appears letter by letter each time it is shown.</summary>
public sealed class TypingText : Text
{
    private const float LettersPerSecond = 30;

    private float seconds;
    private string typed = "";

    protected override string Shown => typed;

    protected override void OnEnabled()
    {
        seconds = 0;
        typed = "";
    }

    protected override void OnFrame()
    {
        seconds += Clock.UnscaledDelta;
        var letters = Math.Min((int)(seconds * LettersPerSecond), Value.Length);

        // Comparing first makes no garbage in the frames between two letters.
        if (!Value.AsSpan(0, letters).SequenceEqual(typed)) typed = Value[..letters];
    }
}
