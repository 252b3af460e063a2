namespace Yorunami.Client;

/// <summary>The player lists of the two-against-two lobby, and the presence that this client has reported.</summary>
public sealed class PVPUIManager : AbsSingleBase<PVPUIManager>
{
    public List<PVPUserData> PVPFriendDataList { get; set; } = [];
    public List<PVPUserData> PVPGuildMemberDataList { get; set; } = [];
    public List<PVPUserData> PVPOtherPlayerDataList { get; set; } = [];

    /// <summary>The team of the player looked at last.</summary>
    public UserUnitTeamData? friendTeamData { get; set; }

    public PlayerStatus playerNowStatus { get; private set; } = PlayerStatus.OFFLINE;

    public void ChangePlayerStatus(PlayerStatus status)
    {
        playerNowStatus = status;
        SceneConstant.networkController.Ask<ChangePlayerStatusApi>(request => request.Request(status));
    }

    /// <summary>The members of <see cref="friendTeamData"/>, as units to look at.</summary>
    public IEnumerable<(int Position, UserUnitData? Unit)> ViewedMembers()
    {
        foreach (var member in friendTeamData?.details.OfType<TeamMemberData>() ?? [])
        {
            var unit = new UserUnitData { unitId = member.unitId, lv = member.lv, listType = UnitOrigin.Display };
            unit.SetMUnitID(member.mUnitId);
            yield return (member.position, unit);
        }
    }

    /// <summary>Those who can be invited first, those who are offline last.</summary>
    public static int OnSortEvent(PVPUserData a, PVPUserData b) => a.playerState.CompareTo(b.playerState);
}
