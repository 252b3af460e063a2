using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A union skill of a team, and the units that fire it.</summary>
public sealed class UnionSkillData
{
    public MUnionSkillBreakdown? skillData
    {
        get;
        set
        {
            if (value is null)
                EngineLog.Warning("这里设置了合体技空数据!");
            field = value;
        }
    }

    /// <summary>The members' unit ids in battle order, joined by commas.</summary>
    public string showUnitId { get; set; } = "";

    /// <summary>One of the members is not the player's own.</summary>
    public bool isFriend { get; set; }

    public List<UserUnitData?> userUnitList { get; set; } = [];

    public List<int> GetUnitIds() => CompactText.Ids(showUnitId);

    /// <summary>Finds the members among the player's units, then among the friends'; one who is neither leaves a null.</summary>
    public void InitUnitList()
    {
        var store = DataManage.GetInstance();
        userUnitList = GetUnitIds().ConvertAll(id => store.GetUserUnitData(id) ?? store.GetFriendUnitData(id));
    }

    public void InitUnitListOfList(List<UserUnitData> valueList) =>
        userUnitList = [.. GetUnitIds().SelectMany(id => valueList.Where(unit => unit.unitId == id))];

    public void Decode(JsonObject jsondir)
    {
        showUnitId = jsondir.Text("showUnitId", "");
        InitUnitList();
        skillData = MasterDataManage.GetMasterData<MUnionSkillBreakdown>(jsondir.Int("skillDataId"));
    }
}
