namespace Yorunami.Play.Tests;

/// <summary>The item that shows a union skill, and what it does when one of the skill's members goes.</summary>
public sealed class UnionItemTests
{
    [Fact]
    public void EachKindOfItemLetsGoOfAMemberInItsOwnWay() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);

        // After ClearDataOfUnitId and after ClearDataofUnitId: whether the item still shows its skill, and is still ticked.
        (unitComSkillType Type, (bool, bool) CapitalOf, (bool, bool) SmallOf)[] cases =
        [
            (unitComSkillType.TeamPanel, (false, true), (true, true)),
            (unitComSkillType.ClearSelf, (false, true), (false, true)),
            (unitComSkillType.Ordinary, (true, false), (true, false)),
            (unitComSkillType.Panel, (true, false), (true, true)),
            (unitComSkillType.NoOperation, (true, true), (true, true)),
        ];
        foreach (var (type, capitalOf, smallOf) in cases)
        {
            // The members are 112 and 5, and not 12.
            Assert.Equal((true, true), After(type, item => item.ClearDataOfUnitId(12)));
            Assert.Equal(capitalOf, After(type, item => item.ClearDataOfUnitId(112)));
            Assert.Equal(smallOf, After(type, item => item.ClearDataofUnitId(112)));
        }
    });

    private static (bool Shows, bool IsTicked) After(unitComSkillType type, Action<UnitCombinedSkillItem> clear)
    {
        var item = ResoucesManage.LoadPrefab<UnitCombinedSkillItem>(PrefabPaths.UNIT_COMBINED_SKILL_ITEM_PATH, null)!;
        item.showType = type;
        var breakdown = MasterDataManage.All<MUnionSkillBreakdown>().First();
        item.SetData(new UnionSkillData { skillData = breakdown, showUnitId = "112,5" });
        item.SetSel(true);
        clear(item);
        return (!item.isNullData, item.isSel);
    }
}
