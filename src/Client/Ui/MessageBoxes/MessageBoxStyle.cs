namespace Yorunami.Client;

/// <summary>What a message box shows beside its message.</summary>
public enum MessageBoxStyle
{
    Orinary,

    /// <summary>The box shows an icon with a text beside its message.</summary>
    Special,
}
