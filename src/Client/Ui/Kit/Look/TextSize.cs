[assembly: TemplateConstants(typeof(Yorunami.Client.TextSize))]

namespace Yorunami.Client;

/// <summary>The sizes of the game's texts. A template writes <c>size="note"</c> for <see cref="Note"/>.</summary>
public static class TextSize
{
    /// <summary>The size of numbers inside bars. It is too small for anything else.</summary>
    public const float Tiny = 11;

    public const float Note = 13, Small = 15, Normal = 17, Large = 20;
    public const float Heading = 22, Title = 24, Display = 28, Huge = 36, Giant = 44;
}
