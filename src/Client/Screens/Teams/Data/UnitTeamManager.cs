using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The player's quest, PVP and arena teams, and what the team screens remember.</summary>
public sealed class UnitTeamManager : AbsSingleBase<UnitTeamManager>
{
    private readonly UnionChoiceCache questChoice = new(""), pvpChoice = new("PVP"), arenaChoice = new("Arena");

    public TeamDraft Draft { get; } = new();
    public List<UserUnitTeamData> unitPVETeamList { get => Draft[TeamData.Quest]; set => Draft[TeamData.Quest] = value; }
    public List<UserUnitTeamData> unitPVPTeamList { get => Draft[TeamData.Pvp]; set => Draft[TeamData.Pvp] = value; }
    public List<UserUnitTeamData> unitArenaTeamList { get => Draft[TeamData.Arena]; set => Draft[TeamData.Arena] = value; }
    public UnitCombinedSkillItem? oldClickSkillItem { get; set; }
    public int nowPVETeamIndex { get; set; }

    public int nowPVPTeamIndex
    {
        get;
        set
        {
            if (value != field) DuelTeamIndex = null;
            field = value;
        }
    }

    /// <summary>Who last fought one against one, until another team is chosen where teams are formed.</summary>
    public int? DuelTeamIndex { get; set; }

    public bool nowTeamSkillIsFull { get; set; }
    public bool nowTeamSkillIsFull_Friend { get; set; }

    public int sortIndex_attrubuteList { get; set; }
    public int sortIndex_unitTeam { get; set; }
    public int sortIndex_unitAwake { get; set; }
    public int sortIndex_unitCompose { get; set; }
    public int sortIndex_unitEvolution { get; set; }
    public int sortIndex_standby_me { get; set; }
    public int sortIndex_standby_friend { get; set; }
    public int sortIndex_arenaTeam { get; set; }

    /// <summary>The last answers of <see cref="GetArenaUnitDataList"/> and <see cref="GetArenaUnitList"/>.</summary>
    public List<UserUnitData?> nowArenaUnitDataList { get; private set; } = [];

    /// <inheritdoc cref="nowArenaUnitDataList"/>
    public List<UserUnitData?> nowArenaUnitList { get; private set; } = [];

    public IEnumerable<UserUnitTeamData> AllTeams => unitPVETeamList.Concat(unitPVPTeamList).Concat(unitArenaTeamList);

    /// <summary>The union skills by team number, decoded afresh. Writing stores the device's own copy of the choice.</summary>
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

    /// <summary>The choice as the device keeps it, by team page.</summary>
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

    /// <summary>Whether the quest team with that number has the unit.</summary>
    public bool IsExist(int unitId, int group) =>
        unitPVETeamList.Exists(saved => saved.team.number == group && Has(saved, unitId));

    /// <summary>The number of the first quest team that has the unit.</summary>
    public int? QuestTeamOf(int unitId) => unitPVETeamList.Find(saved => Has(saved, unitId))?.team.number;

    /// <summary>Whether any team has the unit.</summary>
    public bool IsExistAll(int unitId) => AllTeams.Any(saved => Has(saved, unitId));

    /// <summary>What the kinds of team that have the unit are called.</summary>
    public string NamesOfKindsWith(int unitId) => string.Join('・',
        from saved in AllTeams
        where Has(saved, unitId)
        group saved by saved.team.type into kind
        select LanguageManager.Get(kind.Key switch { TeamData.Quest => "pve", TeamData.Pvp => "pvp", _ => "arena" }));

    public List<UnionSkillData?>? GetArenaUnionSkillList() => unitTeamCombinedSkillArenaList.GetValueOrDefault(0);

    /// <summary>The units of the arena team's members; none for a member that the player no longer owns.</summary>
    public List<UserUnitData?> GetArenaUnitDataList() => nowArenaUnitDataList =
        [.. unitArenaTeamList.SelectMany(saved => saved.details).OfType<TeamMemberData>().Select(UnitOf)];

    /// <summary>The arena team by places; none for an empty place.</summary>
    public List<UserUnitData?> GetArenaUnitList() => nowArenaUnitList =
    [
        .. unitArenaTeamList.SelectMany(saved =>
            saved.details.Select((member, place) => member?.position == place ? UnitOf(member) : null)),
    ];

    public UserUnitData? GetNowArenaLeaderUnit() => GetArenaUnitList().FirstOrDefault();

    public UserUnitTeamData? GetNowPVPTeamData() => unitPVPTeamList.Find(saved => saved.team.number == nowPVPTeamIndex);

    public List<UnionSkillData?>? GetNowPVPUnionSkillList() => unitTeamCombinedSkillPVPList.GetValueOrDefault(nowPVPTeamIndex);

    /// <summary>The teams as the save request carries them.</summary>
    public string GetApiJsonStr(List<UserUnitTeamData> teamMemberList) =>
        new JsonArray([.. teamMemberList.Select(ToJson)]).ToJsonString();

    private static JsonObject ToJson(UserUnitTeamData saved)
    {
        var json = saved.team.teamId == TeamData.Unsaved ? [] : new JsonObject { ["teamId"] = saved.team.teamId };
        json["type"] = saved.team.type;
        json["isDefault"] = saved.team.isDefault;
        json["number"] = saved.team.number;
        json["leaderUnitId"] = saved.team.leaderUnitId;
        json["unionSkill"] = saved.team.unionSkill;
        json["detailUnitIds"] = string.Join(',', saved.details.Select(member => member?.unitId));
        return json;
    }

    private static Dictionary<int, List<UnionSkillData?>> UnionSkillsOf(List<UserUnitTeamData> teams, string repeatWarning)
    {
        var skills = new Dictionary<int, List<UnionSkillData?>>();
        foreach (var saved in teams)
        {
            if (!skills.TryAdd(saved.team.number, UnionSkillText.Decode(saved.team.unionSkill)))
                Log.Warning(repeatWarning, saved.team.number);
        }

        return skills;
    }

    private static bool Has(UserUnitTeamData saved, int unitId) => saved.details.Exists(member => member?.unitId == unitId);

    private static UserUnitData? UnitOf(TeamMemberData member) => DataManage.GetInstance().GetUserUnitData(member.unitId);
}
