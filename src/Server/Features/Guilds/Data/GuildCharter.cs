namespace Yorunami.Server;

/// <summary>What a master decides about a guild, and may change later.</summary>
internal sealed record GuildCharter(string Icon, int Style, bool IsOpen, string Description, string Message)
{
    private static readonly string[] Icons = ["GuildIcon01", "GuildIcon02", "GuildIcon03", "GuildIcon04", "GuildIcon05"];

    public void Require(WordFilter filter)
    {
        Refusal.Unless(
            Icons.Contains(Icon) && Style is >= 1 and <= GuildLimits.Styles
            && GuildLimits.Description.Allows(Description) && GuildLimits.Message.Allows(Message),
            ApiInfoCode.BadRequest);
        Refusal.Unless(IsProse(Description) && IsProse(Message), ApiInfoCode.UnusableText);

        // These two never travel inside a record, so line breaks and separators do no harm.
        bool IsProse(string text) => !text.Any(letter => char.IsControl(letter) && letter != '\n') && filter.IsDecent(text);
    }
}
