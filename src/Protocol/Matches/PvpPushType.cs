namespace Yorunami.Protocol;

public enum PvpPushType
{
    RivalFound = 5,
    Command = 6,
    AllReady = 7,

    /// <summary>The client gets the turn for which it has asked.</summary>
    Turn = 8,
    PartnerFound = 9,
    RivalsFound = 10,
    PairDissolved = 11,

    /// <summary>Somebody has left the match. The push has their id.</summary>
    Escape = 12,
    InvitationAccepted = 14,
    InvitationCancelled = 15,
}
