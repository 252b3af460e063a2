namespace Yorunami.Engine;

/// <summary>A text that is set whole and shown letter by letter, so that no word jumps to the next line half-way.</summary>
public sealed class RevealedText : Text
{
    private const float LettersFading = 2;

    /// <summary>How many letters show; the next ones are fading in.</summary>
    public float Revealed
    {
        get;
        set
        {
            field = value;
            Rearrange();
        }
    }

    public bool IsWhole => Revealed >= Value.Length + LettersFading;

    public void RevealAll() => Revealed = Value.Length + LettersFading;

    protected override void OnArranged(Span<CharacterQuad> quads)
    {
        for (var i = 0; i < quads.Length; i++)
        {
            var alpha = Math.Clamp((Revealed - i) / LettersFading, 0, 1);
            (quads[i].Top, quads[i].Foot) = (quads[i].Top.WithAlpha(alpha), quads[i].Foot.WithAlpha(alpha));
        }
    }
}
