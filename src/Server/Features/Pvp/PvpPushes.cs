namespace Yorunami.Server;

/// <summary>The pushes of matching and of a match.</summary>
internal static class PvpPushes
{
    private const int InvitedType = 12;

    public static Push Of(PvpPushType type, string? content = null) => new(ConnectionKind.Pvp, (int)type, content);

    /// <summary>On the main connection: the invitee's PVP connection is not known before it has said something.</summary>
    public static Push InvitedBy(Entrant inviter) => new(ConnectionKind.Main, InvitedType, inviter.Text)
    {
        Fields = new() { ["senderId"] = inviter.Id, ["senderName"] = inviter.Name },
    };

    public static Push Found(PvpMatch match, IEnumerable<Entrant> opponents) => new(
        ConnectionKind.Pvp,
        (int)(match.IsDuel ? PvpPushType.RivalFound : PvpPushType.RivalsFound),
        WireJson.Write(opponents.ToJsonArray(opponent => opponent.Text)))
    {
        Fields = new() { ["redisKey"] = match.Key, ["onlyIdKey"] = match.Key },
    };
}
