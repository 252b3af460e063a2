namespace Yorunami.Play.Tests;

public sealed class UnionItemTests
{
    [Fact]
    public void EachKindOfItemLetsGoOfAMemberInItsOwnWay() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);

        // Whether it still shows its skill, and is still ticked, after the capital and after the small "of".
        (unitComSkillType Type, (bool, bool) Of, (bool, bool) of)[] cases =
        [
            (unitComSkillType.TeamPanel, (false, true), (true, true)),
            (unitComSkillType.ClearSelf, (false, true), (false, true)),
            (unitComSkillType.Ordinary, (true, false), (true, false)),
            (unitComSkillType.Panel, (true, false), (true, true)),
            (unitComSkillType.NoOperation, (true, true), (true, true)),
        ];
        foreach (var (type, capital, small) in cases)
        {
            Assert.Equal((true, true), After(type, item => item.ClearDataOfUnitId(12)));
            Assert.Equal(capital, After(type, item => item.ClearDataOfUnitId(112)));
            Assert.Equal(small, After(type, item => item.ClearDataofUnitId(112)));
        }
    });

    private static (bool Shows, bool IsTicked) After(unitComSkillType type, Action<UnitCombinedSkillItem> deed)
    {
        var item = ResoucesManage.LoadPrefab<UnitCombinedSkillItem>(PrefabPaths.UNIT_COMBINED_SKILL_ITEM_PATH, null)!;
        item.showType = type;
        var breakdown = MasterDataManage.All<MUnionSkillBreakdown>().First();
        item.SetData(new UnionSkillData { skillData = breakdown, showUnitId = "112,5" });
        item.SetSel(true);
        deed(item);
        return (!item.isNullData, item.isSel);
    }
}
