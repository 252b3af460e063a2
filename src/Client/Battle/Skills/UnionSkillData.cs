using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A union skill, with the units of a team that use it together.</summary>
public sealed class UnionSkillData
{
    /// <summary>The members' unit ids joined by ",", in their order in battle.</summary>
    public string? showUnitId;

    /// <summary>Whether one of the members is not the player's own unit.</summary>
    public bool isFriend;

    /// <summary>The members' records. The entry of a unit that is neither the player's nor a friend's is null.</summary>
    public List<UserUnitData?> userUnitList = [];

    public MUnionSkillBreakdown? skillData
    {
        get;
        set
        {
            if (value is null) Log.Warning("这里设置了合体技空数据!");
            field = value;
        }
    }

    public bool IsSame(UnionSkillData? other) =>
        other is not null && other.skillData?.id == skillData?.id && other.showUnitId == showUnitId;

    public List<int> GetUnitIds() =>
        [.. (showUnitId ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => ExTool.ToInt(id))];

    public void InitUnitList()
    {
        var store = DataManage.GetInstance();
        userUnitList = GetUnitIds().ConvertAll(id => store.GetUserUnitData(id) ?? store.GetFriendUnitData(id));
    }

    /// <summary>
    /// Returns this union skill with the record that fits its members' present forms. Some union skills have a record for each
    /// mix of forms, and a member may have evolved since the skill was chosen.
    /// </summary>
    public UnionSkillData InPresentForms()
    {
        if (skillData is not { type: UnionSkillIndex.ByUnit } chosen || userUnitList.Contains(null)) return this;

        var possible = MasterDataManage.GetUnionSkillBreakDownList([.. userUnitList.OfType<UserUnitData>()]);
        var afterEvolution = possible.Find(skill => skill.skillData?.mUnionSkillId == chosen.mUnionSkillId && !IsSame(skill));
        return afterEvolution ?? this;
    }

    /// <summary>Finds the members among the given units. Members that aren't among them are left out.</summary>
    public void InitUnitListOfList(List<UserUnitData> valueList) =>
        userUnitList = [.. GetUnitIds().SelectMany(id => valueList.Where(unit => unit.unitId == id))];

    public void Decode(JsonObject jsondir)
    {
        showUnitId = jsondir.Text("showUnitId");
        InitUnitList();
        skillData = MasterDataManage.GetMasterData<MUnionSkillBreakdown>(jsondir.Int("skillDataId"));
    }
}
