namespace Yorunami.Client;

public enum MessageBoxStyle
{
    Orinary,

    /// <summary>An icon with a text of its own goes with the message.</summary>
    Special,
}
