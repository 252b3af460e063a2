namespace Yorunami.Protocol;

/// <summary>The types of the server's pushes on the PVP connection.</summary>
public enum PvpPushType
{
    RivalFound = 5,
    Command = 6,
    AllReady = 7,
    Turn = 8,
    PartnerFound = 9,
    RivalsFound = 10,
    PairDissolved = 11,
    Escape = 12,
    InvitationAccepted = 14,
    InvitationCancelled = 15,
}
