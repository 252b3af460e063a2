namespace Yorunami.Client;

public enum MessageBoxType
{
    /// <summary>
    /// A box without buttons, which says that the game is busy. The event "hide_message_box" closes it, and an error replaces it.
    /// </summary>
    Unknown = -1,

    /// <summary>A box with two buttons, for yes and no.</summary>
    Ordinary,

    /// <summary>A box without buttons. Unlike <see cref="Unknown"/>, it isn't replaced by an error.</summary>
    PureText,
    SingleButton,

    /// <summary>A box with two buttons, for yes and no, that asks about a purchase.</summary>
    MultiButton,

    itemSingleButton,
}
