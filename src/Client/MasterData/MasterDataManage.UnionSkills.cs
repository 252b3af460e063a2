namespace Yorunami.Client;

public static partial class MasterDataManage
{
    /// <summary>
    /// The union skills that these units can use. A skill is listed once for each group of these units that can use it.
    /// </summary>
    public static List<UnionSkillData> GetUnionSkillBreakDownList(List<UserUnitData> units)
    {
        var matches = new List<UnionSkillData>();
        foreach (int type in UnionSkillIndex.Types)
        {
            var keys = GetKeyElementList(units, type);
            for (int position = 0; position < keys.Count; position++)
            {
                if (LoadedTables.Current.UnionSkills.Find(type, keys[position]) is not { } breakdown)
                    continue;
                string ids = GetShowUnitId(units, breakdown, position, keys);
                var members = GetShowUnitData(units, ids);
                matches.Add(new UnionSkillData
                {
                    skillData = breakdown,
                    showUnitId = ids,
                    userUnitList = [.. members],
                    isFriend = IsFriendCombinedSkill(members),
                });
            }
        }

        return matches;
    }

    /// <summary>
    /// A key for each group of two or more of these units, such as "1,1,3". With the key, <see cref="UnionSkillIndex"/> finds the
    /// union skill that the group can use.
    /// </summary>
    /// <param name="type">What the keys are made of: one of <see cref="UnionSkillIndex.Types"/>.</param>
    public static List<string> GetKeyElementList(List<UserUnitData> units, int type) =>
        UnionSkillIndex.Groups([.. SortedByTrait(units, type).Select(unit => TraitOf(unit, type))]);

    /// <summary>
    /// The ids of the units in a group that can use a union skill, joined by commas. If no group can use it, the text is empty.
    /// </summary>
    /// <param name="position">
    /// The place of the group's key in the list of keys. The caller has to find it, since several groups can have the same key.
    /// </param>
    /// <param name="keys">The keys of all groups, or null to compute them.</param>
    public static string GetShowUnitId(List<UserUnitData> units, MUnionSkillBreakdown breakdown, int position, List<string>? keys)
    {
        var sorted = SortedByTrait(units, breakdown.type);
        keys ??= GetKeyElementList(sorted, breakdown.type);
        Log.Warning($"{breakdown.type} ShowId:{string.Concat(sorted.Select(unit => $"{unit.mUnitId} / "))}");

        var neededKey = breakdown.mUnitId;
        if (!keys.Contains(neededKey)) return "";

        // This list has the same groups in the same order as the list of keys, but with the ids of their units.
        var groups = UnionSkillIndex.Groups([.. sorted.Select(unit => unit.unitId)]);
        return groups[position];
    }

    public static List<UserUnitData> GetShowUnitData(List<UserUnitData> units, string ids) =>
    [
        .. ids.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(TypedValue.Integer)
            .Select(id => units.Find(unit => unit.unitId == id))
            .OfType<UserUnitData>(),
    ];

    /// <summary>Whether one of the units belongs to another player.</summary>
    public static bool IsFriendCombinedSkill(List<UserUnitData> units) => units.Exists(unit => unit.listType != UnitOrigin.Own);

    public static int sortFun(int one, int other) => one.CompareTo(other);

    public static int sortOfMIdFun(UserUnitData one, UserUnitData other) => Compare(one, other, UnionSkillIndex.ByUnit);

    public static int sortOfElementFun(UserUnitData one, UserUnitData other) => Compare(one, other, UnionSkillIndex.ByElement);

    public static int sortOfUnitTypeFun(UserUnitData one, UserUnitData other) => Compare(one, other, UnionSkillIndex.ByUnitType);

    public static int sortOfUnitAttributeFun(UserUnitData one, UserUnitData other) =>
        Compare(one, other, UnionSkillIndex.ByAttribute);

    private static int Compare(UserUnitData one, UserUnitData other, int type) =>
        (TraitOf(one, type), one.unitId).CompareTo((TraitOf(other, type), other.unitId));

    private static List<UserUnitData> SortedByTrait(List<UserUnitData> units, int type)
    {
        Comparison<UserUnitData>? order = type switch
        {
            UnionSkillIndex.ByUnit => sortOfMIdFun,
            UnionSkillIndex.ByElement => sortOfElementFun,
            UnionSkillIndex.ByUnitType => sortOfUnitTypeFun,
            UnionSkillIndex.ByAttribute => sortOfUnitAttributeFun,
            _ => null,
        };
        return order is null ? [.. units] : [.. units.Order(Comparer<UserUnitData>.Create(order))];
    }

    // The number that stands for a unit in a key, such as its element. It is -1 for a unit that isn't in the tables, because no
    // union skill asks for -1.
    private static int TraitOf(UserUnitData unit, int type) => type switch
    {
        UnionSkillIndex.ByUnit => unit.mUnitId,
        UnionSkillIndex.ByElement => GetMasterData<MUnit>(unit.mUnitId)?.mElementalId ?? -1,
        UnionSkillIndex.ByUnitType => GetMasterData<MUnit>(unit.mUnitId)?.mUnitTypeId ?? -1,
        UnionSkillIndex.ByAttribute => GetMasterData<MUnit>(unit.mUnitId)?.mUnitAttributeId ?? -1,
        _ => -1,
    };
}
