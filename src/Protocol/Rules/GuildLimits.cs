/*
 * Bounds a guild's texts and its number of styles.
 */
namespace Yorunami.Protocol;

public static class GuildLimits
{
    public const int Styles = 3;

    public static Length Name { get; } = new(3, 20);
    public static Length Description { get; } = new(10, 200);
    public static Length Message { get; } = new(10, 125);

    public sealed record Length(int Least, int Most)
    {
        public bool Allows(string text)
        {
            // Blanks at the ends don't count: " ab " has length 2, too short for Name.
            var length = text.AsSpan().Trim().Length;
            return length >= Least && length <= Most && VisibleText.IsIn(text);
        }
    }
}
