namespace Yorunami.Client;

public enum MessageBoxStyle
{
    Orinary,

    /// <summary>The box shows an icon with a text beside its message.</summary>
    Special,
}
