namespace Yorunami.Server;

internal static class PvpPushes
{
    // On the main connection, type 12 stands for an invitation. The types in PvpPushType are those of the PVP connection.
    private const int InvitedType = 12;

    public static Push Of(PvpPushType type, string? content = null) => new(ConnectionKind.Pvp, (int)type, content);

    public static Push InvitedBy(Entrant inviter) => Invitation(inviter, inviter.TeamJson);

    public static Push InvitationEnded(Entrant inviter) => Invitation(inviter, null);

    public static Push Found(PvpMatch match, IEnumerable<Entrant> opponents) => new(
        ConnectionKind.Pvp,
        (int)(match.IsDuel ? PvpPushType.RivalFound : PvpPushType.RivalsFound),
        WireJson.Write(opponents.ToJsonArray(opponent => opponent.TeamJson)))
    {
        // The client names the match by the first key in its messages, and by the second one in its report.
        Fields = new() { ["redisKey"] = match.Key, ["onlyIdKey"] = match.Key },
    };

    // This goes to the main connection. The server knows a player's PVP connection only after the first request on it, and the
    // invitee may not have sent one yet.
    private static Push Invitation(Entrant inviter, string? content) => new(ConnectionKind.Main, InvitedType, content)
    {
        Fields = new() { ["senderId"] = inviter.Id, ["senderName"] = inviter.Name },
    };
}
