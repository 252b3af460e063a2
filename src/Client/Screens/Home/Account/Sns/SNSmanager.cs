namespace Yorunami.Client;

/// <summary>Keeps which social network the player has chosen, and what its account is used for now.</summary>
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

        /// <summary>The network's account belongs to no player, so a new player is registered with it.</summary>
        REGISTER = 1,

        /// <summary>The present player is being linked to the network's account.</summary>
        BAND = 2,

        /// <summary>The game is looking for the player to whom the network's account belongs.</summary>
        ISREGISTER = 3,

        LOGINED = 99,
    }

    public SnsLoginType curLoginType { get; set; } = SnsLoginType.EMPTY;

    public SnsLoginState SnsState { get; set; } = SnsLoginState.EMPTY;
}
