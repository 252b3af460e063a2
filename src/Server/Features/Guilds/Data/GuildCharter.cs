namespace Yorunami.Server;

/// <summary>What a master decides about a guild, and may change later.</summary>
internal sealed record GuildCharter(string Icon, int Style, bool IsOpen, string Description, string Message)
{
    private static readonly string[] Icons = ["GuildIcon01", "GuildIcon02", "GuildIcon03", "GuildIcon04", "GuildIcon05"];

    public void RequireUsable(WordFilter filter)
    {
        var hasKnownIconAndStyle = Icons.Contains(Icon) && Style is >= 1 and <= GuildLimits.Styles;
        var isShort = GuildLimits.Description.Allows(Description) && GuildLimits.Message.Allows(Message);
        Refusal.Unless(hasKnownIconAndStyle && isShort, ApiInfoCode.BadRequest);
        Refusal.Unless(IsProse(Description) && IsProse(Message), ApiInfoCode.UnusableText);

        // Line breaks and separators do no harm in these two texts, which are never sent as a field of a record.
        bool IsProse(string text) => !text.Any(letter => char.IsControl(letter) && letter != '\n') && filter.IsDecent(text);
    }
}
