namespace Yorunami.Client;

/// <summary>What a message box shows beside its message.</summary>
public enum MessageBoxStyle
{
    /// <summary>Nothing else.</summary>
    Orinary,

    /// <summary>An icon with a text.</summary>
    Special,
}
