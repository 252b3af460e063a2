namespace Yorunami.Client;

/// <summary>Keeps the lists of players for the lobby of two against two, and the player's own status there.</summary>
public sealed class PVPUIManager : AbsSingleBase<PVPUIManager>
{
    public List<PVPUserData> PVPFriendDataList { get; set; } = [];
    public List<PVPUserData> PVPGuildMemberDataList { get; set; } = [];
    public List<PVPUserData> PVPOtherPlayerDataList { get; set; } = [];

    /// <summary>The team of the player who was last chosen in the lobby, or null.</summary>
    public UserUnitTeamData? friendTeamData { get; set; }

    /// <summary>The player's own status, as last told to the server.</summary>
    public PlayerStatus playerNowStatus { get; private set; } = PlayerStatus.OFFLINE;

    public void ChangePlayerStatus(PlayerStatus status)
    {
        playerNowStatus = status;
        SceneConstant.networkController.Ask<ChangePlayerStatusApi>(request => request.Request(status));
    }

    public IEnumerable<(int Position, UserUnitData Unit)> MembersOfChosen()
    {
        foreach (var member in friendTeamData?.details.OfType<TeamMemberData>() ?? [])
        {
            var unit = new UserUnitData { unitId = member.unitId, lv = member.lv, listType = UnitOrigin.Display };
            unit.SetMUnitID(member.mUnitId);
            yield return (member.position, unit);
        }
    }

    /// <summary>Sorts players who can be invited to the front, and players who are offline to the end.</summary>
    /// <remarks>The numbers of the statuses have this order.</remarks>
    public static int OnSortEvent(PVPUserData a, PVPUserData b) => a.playerState.CompareTo(b.playerState);
}
