namespace Yorunami.Protocol;

/// <summary>What a guild's name and texts must keep to.</summary>
public static class GuildLimits
{
    public const int Styles = 3;

    public static Length Name { get; } = new(3, 20);
    public static Length Description { get; } = new(10, 200);
    public static Length Message { get; } = new(10, 125);

    /// <summary>Both ends included; blanks around a text do not count, and neither does a text that shows nothing.</summary>
    public sealed record Length(int Least, int Most)
    {
        public bool Allows(string text) => text.AsSpan().Trim().Length is var length && length >= Least && length <= Most
            && VisibleText.IsIn(text);
    }
}
