namespace Yorunami.Client;

/// <summary>Where a login through a social network stands.</summary>
public sealed class SNSmanager : AbsSingleBase<SNSmanager>
{
    public enum SnsLoginType
    {
        EMPTY = -1,
        FB = SNStype.FACE_BOOK,
        TWITTER = SNStype.TWITTER,
    }

    public enum SnsLoginState
    {
        EMPTY = -1,

        /// <summary>The SNS account has no player: one is to be registered with it.</summary>
        REGISTER = 1,

        /// <summary>The player is being linked to it.</summary>
        BAND = 2,

        /// <summary>Its player is being looked up.</summary>
        ISREGISTER = 3,

        LOGINED = 99,
    }

    /// <summary>The network that the player chose last.</summary>
    public SnsLoginType curLoginType { get; set; } = SnsLoginType.EMPTY;

    public SnsLoginState SnsState { get; set; } = SnsLoginState.EMPTY;
}
