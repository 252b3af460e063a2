namespace Yorunami.Server;

internal sealed record ChatLine(Card Speaker, ChatChannel Channel, string Text)
{
    /// <summary>The rare unit or disc that the line announces, or null for an ordinary line.</summary>
    public GainNotice? Gain { get; init; }

    /// <summary>Whether a townsperson has written this privately to a person who hadn't written to them.</summary>
    public bool IsUnasked { get; init; }
}
