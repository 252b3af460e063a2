using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

public sealed class DiscPromiseTests : WorldBattleTest
{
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
        var record = MasterDataManage.Require<MUnit>(BattleSetUp.Minamo).skillC!;
        var skill = new SkillData(record, 1, EElementalType.water);

        DiscLogic.StrengthenSkill(1, skill, DiscNamed(disc));

        var added = string.Join(' ', skill.GetAttachEffectList().Select(buff => $"{buff.name} {buff.value}"));
        Assert.Equal(
            expected,
            $"{skill.maxCDTime:0.#} s × {skill.GetTotalSkillFactor(record):0.###} on {skill.targetEffectRange}, "
            + $"{string.Join('+', skill.elementalTypes)}, {added}");
    }

    [Fact]
    public void ARemixLinksWithTheKindsOfSkillThatItNames()
    {
        Dictionary<ESkillType, string> words = new()
        {
            [ESkillType.ATTACK] = "攻撃", [ESkillType.RESTORE] = "回復", [ESkillType.BUFF] = "バフ", [ESkillType.DEBUFF] = "デバフ",
        };
        var discs = MasterDataManage.All<MDisc>().ToLookup(disc => disc.type);
        Assert.All(discs[EDiscType.SKILL_UP], remix =>
        {
            var named = Regex.Match(remix.description, "^つながった(.*?)スキル").Groups[1].Value.Split('・');
            Assert.All(discs[EDiscType.ACTIVE_SKILL], other => Assert.Equal(
                named is [""] || named.Contains(words.GetValueOrDefault(other.GrantedSkill!.skillType)),
                DiscLogic.isDiscSystemMatching(remix, other)));
            Assert.All(discs[EDiscType.PASSIVE_SKILL], other => Assert.False(DiscLogic.isDiscSystemMatching(remix, other)));
        });
    }

    /// <summary>It is laid before the skill's own effects, which could throw it out again.</summary>
    [Fact]
    public void WhatARemixAddsToASkillStays()
    {
        using var trial = new SkillTrial(Host, [BattleSetUp.Minamo]);
        var discs = MasterDataManage.All<MDisc>().ToLookup(disc => disc.type);
        Report(
            from remix in discs[EDiscType.SKILL_UP]
            where remix.valueTarget is EDiscTargetType.SKILL_ADD_BUFF or EDiscTargetType.SKILL_ADD_DEBUFF
            from disc in discs[EDiscType.ACTIVE_SKILL]
            where DiscLogic.isDiscSystemMatching(remix, disc) && CountLaid(disc, remix) <= CountLaid(disc)
            select $"{remix.name} adds nothing to {disc.name}「{disc.GrantedSkill!.description}」");

        int CountLaid(MDisc disc, MDisc? remix = null)
        {
            var skill = new SkillData(disc.GrantedSkill!, 1, EElementalType.water);
            if (remix is not null) DiscLogic.StrengthenSkill(1, skill, remix);
            trial.Enemy.RemoveAllBuff(isForce: true);
            SkillTrial.Lay(skill.GetAttachEffectList(), trial.Enemy);
            return trial.Enemy.GetAllBuffs().Count;
        }
    }

    [Fact]
    public void StatDiscsRaiseWhatTheyName()
    {
        var unit = BattleSetUp.StartingTeam()[0];
        (unit.maxHp, unit.attack, unit.guard, unit.magic, unit.speed, unit.hit) = (100, 100, 100, 100, 100, 100);
        var discs = MasterDataManage.All<MDisc>().Where(disc => disc.type == EDiscType.UNIT_UP);

        unit.RefreshDiscUnitAttribute([.. discs.Select(disc => new DiscData { mDiscId = disc.id })]);

        Assert.Equal((112, 108, 125, 110, 110, 130, 20),
            (unit.totalMaxHp, unit.totalAttack, unit.totalGuard, unit.totalMagic, unit.totalSpeed, unit.totalHit,
                unit.totalLuck));
    }

    private static MDisc DiscNamed(string name) => MasterDataManage.All<MDisc>().First(disc => disc.name == name);
}
