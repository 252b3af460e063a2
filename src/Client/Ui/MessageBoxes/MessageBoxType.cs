namespace Yorunami.Client;

/// <summary>The buttons of a message box.</summary>
public enum MessageBoxType
{
    /// <summary>None. The game is busy, and the event "hide_message_box" closes the box. An error replaces it.</summary>
    Unknown = -1,

    /// <summary>Yes and no.</summary>
    Ordinary,

    /// <summary>None.</summary>
    PureText,
    SingleButton,

    /// <summary>Yes and no, for a purchase.</summary>
    MultiButton,

    /// <summary>One, and an item above it.</summary>
    itemSingleButton,
}
