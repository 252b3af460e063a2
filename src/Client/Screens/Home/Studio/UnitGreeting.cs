/*
 * Say shows a line with a break after its first sentence, and a delayed Hide ends it.
 */
using System.Text.RegularExpressions;

namespace Yorunami.Client;

/// <summary>The speech bubble of the main unit, which speaks when the player taps it.</summary>
public sealed partial class UnitGreeting : Component
{
    private const float BubbleSeconds = 4;

    [Wired] public Text words = null!;

    public void Say(string line)
    {
        // Cancels the previous line's timer, which would hide this one early.
        Hide();
        words.Value = BreakAfterFirstSentence(line);
        Owner.SetActive(words.Value != "");
        Delay(Hide, BubbleSeconds);
    }

    public void Hide()
    {
        CancelAllDelayed();
        Owner.SetActive(false);
    }

    private static string BreakAfterFirstSentence(string line) => SentenceEnd().Replace(line, "$1\n", count: 1);

    /// <summary>
    /// Of several marks only the last matches: "え！？はい" breaks after "？". A mark that ends the line
    /// adds no break.
    /// </summary>
    [GeneratedRegex("([。！？]) ?(?=[^。！？])")]
    private static partial Regex SentenceEnd();
}
