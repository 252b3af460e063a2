namespace Yorunami.Client;

/// <summary>Carries the team chosen on the standby screen to the request that starts the battle.</summary>
public sealed class UnitBeforeBattleTeamManager : AbsSingleBase<UnitBeforeBattleTeamManager>
{
    public UserUnitData? friendUnit { get; set; }

    /// <summary>In slot order, the friend's unit included.</summary>
    public List<UserUnitData> nowTeamUnitList { get; set; } = [];

    /// <summary>Empty unless the friend's unit is in the team that fights.</summary>
    public string GetFriendId() =>
        nowTeamUnitList.Exists(unit => unit.unitId == friendUnit?.unitId) ? $"{friendUnit?.playerId}" : "";

    public List<UserUnitData> GetNowPageUnidDataList() => nowTeamUnitList;

    public int GetNowPageIndex() => 0;

    /// <summary>The ids of the player's own units in the team, joined by commas.</summary>
    public string GetUnitListToString() =>
        string.Join(',', nowTeamUnitList.Select(unit => unit.unitId).Where(id => id != friendUnit?.unitId));
}
