namespace Yorunami.Server;

internal sealed record ChatLine(Card Speaker, ChatChannel Channel, string Text)
{
    /// <summary>The unit or disc that it announces.</summary>
    public GuildNotice? Gain { get; init; }

    /// <summary>A townsperson's private line that answers none.</summary>
    public bool IsUnasked { get; init; }
}
