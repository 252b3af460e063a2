/*
 * Checks discs against their descriptions at three points: the skill that a remix has
 * strengthened, the rules by which remixes link with other discs, and the totals of a unit that
 * wears discs. Remixes act on a fresh SkillData, which StrengthenSkill changes in place, so each
 * measurement makes its own. The rules for links are read from the Japanese descriptions, so a
 * change of their wording can fail these tests as much as a change of the logic.
 */
using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>Discs do what their texts say.</summary>
public sealed class DiscPromiseTests : WorldBattleTest
{
    /// <param name="expected">
    /// The skill with the disc: how long it rests, its power, how many it hits, its elements, and what else it lays on them.
    /// </param>
    [Theory]
    [InlineData("倍速商店街", "4.9 s × 2.5 on 1, water, ")]
    [InlineData("こだま坂リミックス", "7 s × 2.875 on 1, water, ")]
    [InlineData("ひろば拡声器", "7 s × 2.5 on 2, water, ")]
    [InlineData("二色信号ミックス", "7 s × 2.5 on 1, water+fire, ")]
    [InlineData("湯気こもりミックス", "7 s × 2.5 on 1, water, 防御UP 30")]
    [InlineData("梅雨ぐもりミックス", "7 s × 2.5 on 1, water, 速度DOWN 10")]
    [InlineData("きのうのラムネ", "7 s × 2.5 on 1, water, 毒 3")]
    public void ARemixChangesTheLinkedSkillAsItSays(string disc, string expected)
    {
        // The plain skill rests 7 s and hits one enemy with a power of 2.5. The rows show one
        // change each: 7 × 0.7 = 4.9 s, 2.5 × 1.15 = 2.875, one more target, a second element, or
        // an added effect.
        var record = MasterDataManage.Require<MUnit>(BattleSetUp.Minamo).skillC!;
        var skill = new SkillData(record, 1, EElementalType.water);

        DiscLogic.StrengthenSkill(1, skill, DiscNamed(disc));

        var power = $"{skill.maxCDTime:0.#} s × {skill.GetTotalSkillFactor(record):0.###} on {skill.targetEffectRange}";
        var elements = string.Join('+', skill.elementalTypes);
        // Without added effects this is empty, so the expected text then ends with a comma and a
        // space.
        var added = string.Join(' ', skill.GetAttachEffectList().Select(buff => $"{buff.name} {buff.value}"));
        Assert.Equal(expected, $"{power}, {elements}, {added}");
    }

    [Fact]
    public void ARemixLinksWithTheKindsOfSkillThatItNames()
    {
        Dictionary<ESkillType, string> words = new()
        {
            [ESkillType.ATTACK] = "攻撃", [ESkillType.RESTORE] = "回復", [ESkillType.BUFF] = "バフ", [ESkillType.DEBUFF] = "デバフ",
        };
        // Grouped by type, the discs can be paired without searching the whole table for each
        // remix.
        var discs = MasterDataManage.All<MDisc>().ToLookup(disc => disc.type);
        foreach (var remix in discs[EDiscType.SKILL_UP])
        {
            // A remix that names no kind is for all of them.
            var named = Regex.Match(remix.description, "^つながった(.*?)スキル").Groups[1].Value.Split('・');
            // The words between the opening and スキル are the kinds, parted by ・. So つながった攻撃・回復スキル
            // gives 攻撃 and 回復, and つながったスキル gives a single empty text.
            foreach (var other in discs[EDiscType.ACTIVE_SKILL])
            {
                // A kind of skill without a word in the table yields null, which is never among
                // the names. Such a skill fits only a remix for all kinds.
                var fits = named is [""] || named.Contains(words.GetValueOrDefault(other.GrantedSkill!.skillType));
                Assert.Equal(fits, DiscLogic.isDiscSystemMatching(remix, other));
            }

            Assert.All(discs[EDiscType.PASSIVE_SKILL], other => Assert.False(DiscLogic.isDiscSystemMatching(remix, other)));
        }
    }

    /// <summary>What the remix adds is laid before the skill's own effects, which could take its place.</summary>
    [Fact]
    public void WhatARemixAddsToASkillStays()
    {
        // One battle serves all pairs of discs, which is why CountLaid has to clear the enemy each
        // time.
        using var trial = new SkillTrial(Host, [BattleSetUp.Minamo]);
        var discs = MasterDataManage.All<MDisc>().ToLookup(disc => disc.type);
        // Only remixes that add an effect are compared. If the skill's own effect takes the place
        // of the added one, the count with the remix doesn't rise above the count without it, and
        // the pair is reported.
        Report(
            from remix in discs[EDiscType.SKILL_UP]
            where remix.valueTarget is EDiscTargetType.SKILL_ADD_BUFF or EDiscTargetType.SKILL_ADD_DEBUFF
            from disc in discs[EDiscType.ACTIVE_SKILL]
            where DiscLogic.isDiscSystemMatching(remix, disc) && CountLaid(disc, remix) <= CountLaid(disc)
            select $"{remix.name} adds nothing to {disc.name}「{disc.GrantedSkill!.description}」");

        // How many effects a disc's skill leaves on an enemy.
        int CountLaid(MDisc disc, MDisc? remix = null)
        {
            var skill = new SkillData(disc.GrantedSkill!, 1, EElementalType.water);
            if (remix is not null) DiscLogic.StrengthenSkill(1, skill, remix);
            // Whatever the last pair left would otherwise be counted again or refuse the new
            // effects.
            trial.Enemy.RemoveAllBuff(isForce: true);
            SkillTrial.Lay(skill.GetAttachEffectList(), trial.Enemy);
            return trial.Enemy.GetAllBuffs().Count;
        }
    }

    [Fact]
    public void StatDiscsRaiseWhatTheyName()
    {
        // With a base of 100, a total shows the raise directly: 112 is 12 more, whether by points
        // or percent. Luck isn't set here, so its 20 doesn't start from 100.
        var unit = BattleSetUp.StartingTeam()[0];
        unit.maxHp = 100;
        unit.attack = 100;
        unit.guard = 100;
        unit.magic = 100;
        unit.speed = 100;
        unit.hit = 100;
        // One disc for each value it can raise, the first in the table.
        var discs = MasterDataManage.All<MDisc>().Where(disc => disc.type == EDiscType.UNIT_UP)
            .DistinctBy(disc => disc.valueTarget);

        // All discs are worn at once, so a disc that also raised another value would show in that
        // one's total.
        unit.RefreshDiscUnitAttribute([.. discs.Select(disc => new DiscData { mDiscId = disc.id })]);

        Assert.Equal((112, 108, 125), (unit.totalMaxHp, unit.totalAttack, unit.totalGuard));
        Assert.Equal((110, 110, 130, 20), (unit.totalMagic, unit.totalSpeed, unit.totalHit, unit.totalLuck));
    }

    /// <summary>
    /// Throws if no disc has the name, so a renamed disc fails the test clearly.
    /// </summary>
    private static MDisc DiscNamed(string name) => MasterDataManage.All<MDisc>().First(disc => disc.name == name);
}
