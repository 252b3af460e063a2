namespace Yorunami.Client;

public enum MessageBoxType
{
    /// <summary>A busy box without buttons; it ends by "hide_message_box" or gives way to an error box.</summary>
    Unknown = -1,
    Ordinary,
    PureText,
    SingleButton,
    MultiButton,
    itemSingleButton,
}
