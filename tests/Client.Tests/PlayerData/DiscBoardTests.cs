/*
 * Covers how discs on a unit's board connect and what a connected disc does to a skill, then the
 * skill's own cooldown and seals. The path runs from worn discs through `GetUnitDiscArray` to
 * `CombinationSuccess`, and for a whole unit through `StrengthenSkills`. `StrengthenSkill` is also
 * called directly, to apply discs to one skill without a board. The rows for units, skills and
 * discs come from the base class, except where a test loads its own.
 */
namespace Yorunami.Client.Tests;

public sealed class DiscBoardTests : PlayerTest
{
    // The board links the slots 1, 2 and 5 with the centre (6), which holds an attack skill. The slots 3 and 4 are only linked
    // with each other.
    [Theory]
    [InlineData(FactorDisc, 1, 0, 6, true)]
    [InlineData(FactorDisc, 3, 0, 6, false)]
    [InlineData(QuickDisc, 5, HealDisc, 1, true)]
    [InlineData(QuickDisc, 4, HealDisc, 3, true)]
    [InlineData(QuickDisc, 2, HealDisc, 5, false)]
    [InlineData(QuickDisc, 2, HealDisc, 3, false)]
    [InlineData(FactorDisc, 1, HealDisc, 2, false)]
    [InlineData(FactorDisc, 1, QuickDisc, 2, false)]
    [InlineData(HealDisc, 1, 0, 6, false)]
    public void DiscsConnectAlongLinkedEdgesWhenTheirKindsMatch(int first, int a, int second, int b, bool connects)
    {
        // The third disc has position 0, outside the slots 1 to 6, and must not disturb the pair
        // under test. A `second` of 0 has no row in the disc table; slot 6 gets its skill from the
        // unit itself.
        var slots = DiscLogic.GetUnitDiscArray(Unit(1, FireUnit), [Worn(first, a), Worn(second, b), Worn(first, 0)]);

        Assert.Equal(connects, DiscLogic.CombinationSuccess(slots, Get<MUnitSlotPattern>(1), a, b));
        // A link has no direction, so the swapped slots must give the same answer.
        Assert.Equal(connects, DiscLogic.CombinationSuccess(slots, Get<MUnitSlotPattern>(1), b, a));
    }

    [Fact]
    public void OneDiscStrengthensEverySkillThatItTouches()
    {
        var unit = Unit(1, FireUnit);
        unit.discDatas = [Worn(QuickDisc, 1), Worn(HealDisc, 2)];
        unit.UIRefreshDiscUnit();
        // The skills are read after the refresh, so that the one from the worn heal disc is among
        // them.
        var skills = unit.skills.Select((skill, index) => new SkillData(skill, index, unit.elementalType)).ToList();

        DiscLogic.StrengthenSkills(unit, skills);

        // Both skills with a cooldown of 10000 ms lose 20 percent, 10 s to 8 s: the one in the
        // centre and the heal disc's, which both touch slot 1. The other two have no cooldown and
        // stay at 0. Rounding hides the float error.
        Assert.Equal([0, 8, 8, 0], skills.Select(skill => MathF.Round(skill.maxCDTime, 3)));
    }

    [Fact]
    public void StrengtheningsAddOnlyWhatFitsTheirKind()
    {
        Load<MAttachBuffCategory>(9, "0=1 6=1");
        Load<MAttachBuff>(27, "0=9 3=1");
        // Discs 1 and 2 name the same effect, 9, but differ in column 7, and only one of them may
        // add it. Discs 5 and 6 agree in column 7, but no skill has the id 404, so skill 4 remains
        // the single child.
        Load<MDisc>(13, "0=1 5=9 7=11", "0=2 5=9 7=12", "0=3 5=2 6=2 7=10", "0=4 5=2 6=2 7=13", "0=5 5=4 7=14", "0=6 5=404 7=14");
        var skill = new SkillData(Get<MActiveSkill>(3), 0, EElementalType.fire);
        Assert.Equal(EElementalStatus.ADVERSE, skill.GetElementalStatus(EElementalType.water));

        foreach (var disc in MasterDataManage.All<MDisc>()) DiscLogic.StrengthenSkill(1, skill, disc);

        Assert.Equal((9, 3), (Assert.Single(skill.GetAttachEffectList()).id, skill.targetEffectRange));
        // The fire skill was at a disadvantage against water; being good against fire now shows
        // that a disc has changed its element.
        Assert.Equal(EElementalStatus.GOOD, skill.GetElementalStatus(EElementalType.fire));
        Assert.Equal(4, Assert.Single(skill.childSkillDatas).mSkillData.id);
    }

    [Fact]
    public void ASkillCoolsDownWhoeverSetsTheClockAndCountsItsSeals()
    {
        var skill = new SkillData(Get<MActiveSkill>(3), 0, EElementalType.fire);
        skill.SetUse(Get<MActiveSkill>(3));
        skill.ChangeCDTime(-6);
        // Moving the device's date by nine hours must not touch the cooldown. Of 10 s, 6 are taken
        // off and 3 pass, which leaves 1.
        Host.StartDate -= TimeSpan.FromHours(9);
        Host.Step(3);
        Assert.Equal((false, 1), (skill.isCanUse, skill.nowCDTime));
        Host.Step(1);
        Assert.True(skill.isCanUse);
        Assert.False(new SkillData(Get<MPassiveSkill>(1), 0, EElementalType.fire).isCanUse);

        // Seals are counted, and lifting one that isn't there must not push the count below zero.
        // Two seals need two lifts: after the first lift the skill is still disabled.
        bool[] seals = [false, true, true, false, false];
        Assert.Equal([false, true, true, true, false], seals.Select(seal =>
        {
            skill.Disable(seal);
            return skill.isDisable;
        }));
    }

    private static DiscData Worn(int disc, int position) => new() { mDiscId = disc, slotPosition = position, equipedUnitId = 1 };
}
