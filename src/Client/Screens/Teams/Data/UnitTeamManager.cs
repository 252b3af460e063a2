using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The player's quest, PVP and arena teams, and what the team screens remember.</summary>
public sealed class UnitTeamManager : AbsSingleBase<UnitTeamManager>
{
    private const int ArenaTeamNumber = 0;

    private readonly UnionChoiceCache questChoice = new(""), pvpChoice = new("PVP"), arenaChoice = new("Arena");

    public TeamDraft Draft { get; } = new();
    public List<UserUnitTeamData> unitPVETeamList { get => Draft[TeamData.Quest]; set => Draft[TeamData.Quest] = value; }
    public List<UserUnitTeamData> unitPVPTeamList { get => Draft[TeamData.Pvp]; set => Draft[TeamData.Pvp] = value; }
    public List<UserUnitTeamData> unitArenaTeamList { get => Draft[TeamData.Arena]; set => Draft[TeamData.Arena] = value; }

    /// <summary>
    /// The item that was last tapped in <see cref="UnitCombinedSkillPanel"/>, where the player chooses a union skill, or null.
    /// </summary>
    public UnitCombinedSkillItem? oldClickSkillItem { get; set; }

    /// <summary>The number of the quest team that was last shown where teams are formed.</summary>
    public int nowPVETeamIndex { get; set; }

    /// <summary>
    /// The number of the PVP team that was last shown where teams are formed. At first it is the number of the default team.
    /// </summary>
    public int nowPVPTeamIndex
    {
        get;
        set
        {
            if (value != field) DuelTeamIndex = null;
            field = value;
        }
    }

    /// <summary>
    /// The number of the team that last fought one against one. It is null before the first such fight, and after the player has
    /// chosen another PVP team.
    /// </summary>
    public int? DuelTeamIndex { get; set; }

    /// <summary>Whether all slots for own union skills were taken when the player last chose a union skill.</summary>
    public bool nowTeamSkillIsFull { get; set; }

    /// <summary>Whether the slot for a friend's union skill was taken when the player last chose a union skill.</summary>
    public bool nowTeamSkillIsFull_Friend { get; set; }

    // For each list of units, the index of the order in which the player last sorted it.
    public int sortIndex_attrubuteList { get; set; }
    public int sortIndex_unitTeam { get; set; }
    public int sortIndex_unitAwake { get; set; }
    public int sortIndex_unitCompose { get; set; }
    public int sortIndex_unitEvolution { get; set; }
    public int sortIndex_standby_me { get; set; }
    public int sortIndex_standby_friend { get; set; }
    public int sortIndex_arenaTeam { get; set; }

    /// <summary>The last result of <see cref="GetArenaUnitDataList"/>.</summary>
    public List<UserUnitData?> nowArenaUnitDataList { get; private set; } = [];

    /// <summary>The last result of <see cref="GetArenaUnitList"/>.</summary>
    public List<UserUnitData?> nowArenaUnitList { get; private set; } = [];

    public IEnumerable<UserUnitTeamData> AllTeams => unitPVETeamList.Concat(unitPVPTeamList).Concat(unitArenaTeamList);

    /// <summary>
    /// The union skills of the quest teams, by team number. Setting them changes only the device's copy, and not the teams. The
    /// same holds for the PVP teams and the arena team.
    /// </summary>
    public Dictionary<int, List<UnionSkillData?>> unitTeamCombinedSkillList
    {
        get => UnionSkillsOf(unitPVETeamList, "PVE有重复编队！");
        set => questChoice.Pages = value;
    }

    public Dictionary<int, List<UnionSkillData?>> unitTeamCombinedSkillPVPList
    {
        get => UnionSkillsOf(unitPVPTeamList, "unitPVPTeamList [i].team.number = ");
        set => pvpChoice.Pages = value;
    }

    public Dictionary<int, List<UnionSkillData?>> unitTeamCombinedSkillArenaList
    {
        get => UnionSkillsOf(unitArenaTeamList, "有重复位置的编队!!!");
        set => arenaChoice.Pages = value;
    }

    /// <summary>This device's copy of the quest teams' union skills, by team number.</summary>
    public Dictionary<int, List<UnionSkillData?>> unitTeamCombinedSkillList2
    {
        get => questChoice.Pages;
        set => questChoice.Pages = value;
    }

    public Dictionary<int, List<UnionSkillData?>> unitTeamCombinedSkillPVPList2
    {
        get => pvpChoice.Pages;
        set => pvpChoice.Pages = value;
    }

    public Dictionary<int, List<UnionSkillData?>> unitTeamCombinedSkillArenaList2
    {
        get => arenaChoice.Pages;
        set => arenaChoice.Pages = value;
    }

    /// <summary>Whether the unit is in the quest team with this number.</summary>
    public bool IsExist(int unitId, int teamNumber) =>
        unitPVETeamList.Exists(entry => entry.team.number == teamNumber && Has(entry, unitId));

    public int? QuestTeamOf(int unitId) => unitPVETeamList.Find(entry => Has(entry, unitId))?.team.number;

    /// <summary>Whether the unit is in any team.</summary>
    public bool IsExistAll(int unitId) => AllTeams.Any(entry => Has(entry, unitId));

    public string NamesOfTeamTypesWith(int unitId)
    {
        var teams = AllTeams.Where(entry => Has(entry, unitId));
        return string.Join('・', teams.Select(entry => entry.team.type).Distinct().Select(NameOf));
    }

    public List<UnionSkillData?>? GetArenaUnionSkillList() => unitTeamCombinedSkillArenaList.GetValueOrDefault(ArenaTeamNumber);

    /// <summary>
    /// The units of the arena team, without its empty places. A unit that the player no longer owns is null.
    /// </summary>
    public List<UserUnitData?> GetArenaUnitDataList()
    {
        var members = unitArenaTeamList.SelectMany(entry => entry.details).OfType<TeamMemberData>();
        nowArenaUnitDataList = [.. members.Select(UnitOf)];
        return nowArenaUnitDataList;
    }

    /// <summary>The units of the arena team by their places. An empty place is null.</summary>
    public List<UserUnitData?> GetArenaUnitList()
    {
        nowArenaUnitList = [.. unitArenaTeamList.SelectMany(entry => entry.details.Select(UnitAt))];
        return nowArenaUnitList;
    }

    public UserUnitData? GetNowArenaLeaderUnit() => GetArenaUnitList().FirstOrDefault();

    public UserUnitTeamData? GetNowPVPTeamData() => unitPVPTeamList.Find(entry => entry.team.number == nowPVPTeamIndex);

    public List<UnionSkillData?>? GetNowPVPUnionSkillList() => unitTeamCombinedSkillPVPList.GetValueOrDefault(nowPVPTeamIndex);

    public string GetApiJsonStr(List<UserUnitTeamData> teamMemberList) =>
        new JsonArray([.. teamMemberList.Select(ToJson)]).ToJsonString();

    private static string NameOf(int teamType) =>
        LanguageManager.Get(teamType switch { TeamData.Quest => "pve", TeamData.Pvp => "pvp", _ => "arena" });

    private static JsonObject ToJson(UserUnitTeamData entry)
    {
        var json = new JsonObject();
        if (entry.team.teamId != TeamData.Unsaved) json["teamId"] = entry.team.teamId;
        json["type"] = entry.team.type;
        json["isDefault"] = entry.team.isDefault;
        json["number"] = entry.team.number;
        json["leaderUnitId"] = entry.team.leaderUnitId;
        json["unionSkill"] = entry.team.unionSkill;
        json["detailUnitIds"] = string.Join(',', entry.details.Select(member => member?.unitId));
        return json;
    }

    private static Dictionary<int, List<UnionSkillData?>> UnionSkillsOf(List<UserUnitTeamData> teams, string repeatWarning)
    {
        var skills = new Dictionary<int, List<UnionSkillData?>>();
        foreach (var entry in teams)
        {
            if (!skills.TryAdd(entry.team.number, UnionSkillText.Decode(entry.team.unionSkill)))
                Log.Warning(repeatWarning, entry.team.number);
        }

        return skills;
    }

    private static bool Has(UserUnitTeamData entry, int unitId) => entry.details.Exists(member => member?.unitId == unitId);

    private static UserUnitData? UnitAt(TeamMemberData? member, int place) =>
        member?.position == place ? UnitOf(member) : null;

    private static UserUnitData? UnitOf(TeamMemberData member) => DataManage.GetInstance().GetUserUnitData(member.unitId);
}
