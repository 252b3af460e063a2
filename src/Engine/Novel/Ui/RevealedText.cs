namespace Yorunami.Engine;

/// <summary>
/// A text that appears letter by letter. All letters have their places from the start, so that no word jumps to the next line.
/// </summary>
public sealed class RevealedText : Text
{
    private const float LettersFadingAtOnce = 2;

    /// <summary>How many letters have begun to appear.</summary>
    public float Revealed
    {
        get;
        set
        {
            field = value;
            Rearrange();
        }
    }

    public bool IsWhole => Revealed >= Value.Length + LettersFadingAtOnce;

    public void RevealAll() => Revealed = Value.Length + LettersFadingAtOnce;

    protected override void OnArranged(Span<CharacterQuad> quads)
    {
        for (var i = 0; i < quads.Length; i++)
        {
            var alpha = Math.Clamp((Revealed - i) / LettersFadingAtOnce, 0, 1);
            quads[i].TopColor = quads[i].TopColor.WithAlpha(alpha);
            quads[i].FootColor = quads[i].FootColor.WithAlpha(alpha);
        }
    }
}
