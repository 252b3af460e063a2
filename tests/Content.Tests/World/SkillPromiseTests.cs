namespace Yorunami.Content.Tests;

/// <summary>Every skill does in a real battle what the text says that the player reads.</summary>
public sealed class SkillPromiseTests : WorldBattleTest
{
    private const int Mocha = 501111, MostTries = 40;
    private static readonly int[] Band = [BattleSetUp.Minamo, BattleSetUp.Hokuto, BattleSetUp.Chirin, Mocha];
    private static readonly SourceRow NoPlace = new("", 0, new Dictionary<string, string>());

    // The stats as the texts call them: a unit's own value, and what effects add to it.
    private static readonly Dictionary<string, Func<UserUnitData, (int Own, int Added)>> Stats = new()
    {
        ["攻撃"] = unit => (unit.attack, unit.additionalAttack),
        ["魔力"] = unit => (unit.magic, unit.additionalMagic),
        ["防御"] = unit => (unit.guard, unit.additionalGuard),
        ["速度"] = unit => (unit.speed, unit.additionalSpeed),
        ["運"] = unit => (unit.luck, unit.additionalLuck),
        ["命中"] = unit => (unit.hit, unit.additionalHit),
    };

    [Fact]
    public void ActiveSkillsDoWhatTheySay() => Report(Broken<MActiveSkill>((skill, plan) =>
    {
        Assert.Equal(plan.Chance, skill.mAttachBuffRate);
        var lands = Enumerable.Range(0, MostTries).Any(_ => Keeps(plan, Band, trial => trial.Use(trial.Hero, skill)));
        Assert.True(lands, "it never lands");
    }));

    [Fact]
    public void UnionSkillsDoWhatTheySay() => Report(Broken<MUnionSkill>((union, plan) =>
        Assert.True(Keeps(plan, MembersOf(union), trial => trial.Fire(union)), "it doesn't land")));

    [Fact]
    public void PassivesLieOnThoseWhomTheyName() => Report(Broken<MPassiveSkill>((passive, plan) =>
    {
        using var trial = new SkillTrial(Host, Band, passive);
        var effect = plan.EffectsOnTargets.Single();
        foreach (var hero in trial.Battle.Heroes)
        {
            var isReached = plan.IsLeaderSkill || hero == trial.Hero;
            Assert.Equal(isReached, hero.GetAllBuffs().Count == 1);
            var isHerosElement = effect.OnlyElement == Element.None || (int)effect.OnlyElement == (int)hero.elementalType;
            AssertStat(effect, hero, isReached && isHerosElement);
        }

        trial.Pass(30.5);
        Assert.Equal(SkillTrial.MaxHp / 2 + Ticks(effect with { Seconds = 30 }), trial.Hero.hp);
        Assert.Single(trial.Hero.GetAllBuffs());
    }));

    [Fact]
    public void EveryKindOfBuffThatTheBattleKnowsIsLaidBySomething()
    {
        var laid = MasterDataManage.All<MAttachBuff>().Select(buff => buff.buffCategory!.targetType);
        Assert.Equal([EBuffTargetType.CHANGE_PROPERTY], Enum.GetValues<EBuffTargetType>().Except(laid).Where(kind => kind != 0));
    }

    // The skills of one kind that don't do what their texts say.
    private static List<string> Broken<T>(Action<T, SkillPlan> check) where T : MSkillData
    {
        List<string> broken = [];
        foreach (var skill in MasterDataManage.All<T>().DistinctBy(skill => (skill.description, skill.dependValue)))
        {
            var fault = Record.Exception(() => check(skill, EffectText.Parse(skill.description, NoPlace)));
            if (fault is not null) broken.Add($"{skill.id} {skill.name}「{skill.description}」: {fault.Message}");
        }

        return broken;
    }

    // Uses a skill once, and checks its targets, its damage and its effects until the last of them has ended.
    // Returns false if the skill has effects that come by chance, and they have not come.
    private bool Keeps(SkillPlan plan, IEnumerable<int> band, Func<SkillTrial, BattleItem> use)
    {
        using var trial = new SkillTrial(Host, band);
        Prepare(trial, plan);
        var action = use(trial);
        AssertTargets(plan.Aim, action.defenders, trial);
        action.Blows.ForEach(turn => Assert.InRange(turn.damage - Expected(plan, turn), -1, 1));

        // Each effect with the units that it must have reached, and their HP now.
        var laid = plan.Effects.SelectMany(each =>
            UnitsFor(each.Aim).Select(unit => (each.Effect, Unit: unit, Hp: unit.hp))).ToList();
        if (!laid.TrueForAll(each => HasLanded(each.Effect, each.Unit))) return false;
        laid.ForEach(each => AssertStat(each.Effect, each.Unit, isActive: true));

        // Half a second before its time an effect must still be there, and half a second after it no longer.
        var passed = 0.0;
        var timed = laid.Where(each => each.Effect.Seconds > 0).OrderBy(each => each.Effect.Seconds);
        foreach (var together in timed.GroupBy(each => each.Effect.Seconds))
        {
            trial.Pass(together.Key - 0.5 - passed);
            Assert.All(together, each => Assert.True(SkillTrial.Carries(each.Unit, each.Effect.Word), "it ends too soon"));
            trial.Pass(1);
            Assert.All(together, each => AssertEnded(each.Effect, each.Unit, each.Hp + TicksOn(each.Unit, together.Key)));
            passed = together.Key + 0.5;
        }

        return true;

        IEnumerable<UnitLogic> UnitsFor(Aim aim)
        {
            // Chance decides for each target by itself, so only the first one is looked at.
            if (aim == plan.Aim) return plan.Chance < 100 ? action.defenders.Take(1) : action.defenders;
            return aim == Aim.Self ? [trial.Hero] : trial.Battle.Heroes;
        }

        // What all effects on a unit have done to its HP after so many seconds.
        int TicksOn(UnitLogic unit, int seconds) => laid.Where(each => each.Unit == unit)
            .Sum(each => Ticks(each.Effect with { Seconds = Math.Min(each.Effect.Seconds, seconds) }));
    }

    // Gives the skill something to do: somebody to bring back, or effects to remove.
    private static void Prepare(SkillTrial trial, SkillPlan plan)
    {
        if (plan.Aim.Side == Side.Fallen) trial.Battle.Heroes[1].AddHP(-SkillTrial.MaxHp);
        if (!plan.Effects.Exists(each => each.Effect.Word is "バフ解除" or "デバフ解除" or "リセット")) return;
        foreach (var unit in trial.Battle.Heroes.Concat(trial.Battle.Enemies))
        {
            SkillTrial.Lay("速度UP", unit);
            SkillTrial.Lay("命中DOWN", unit);
        }
    }

    private static void AssertTargets(Aim aim, List<UnitLogic> targets, SkillTrial trial)
    {
        var side = aim.Side switch { Side.Rivals => trial.Battle.Enemies, Side.Self => [trial.Hero], _ => trial.Battle.Heroes };
        Assert.Equal(Math.Min(aim.Count, side.Count), targets.Intersect(side).Count());
        Assert.Empty(targets.Except(side));
    }

    // The change of the target's HP by the blow itself, as the text says.
    private static int Expected(SkillPlan plan, BattleTurnStatus turn)
    {
        var user = turn.battleAttackerStatus;
        if (plan.Healing > 0) return user.totalMagic * plan.Healing / 100;
        var element = plan.Element == Element.None ? turn.attacker.elementalType : (EElementalType)plan.Element;
        var matchUp = BattleLogic.PhaseGramslStatus(element, turn.defender.elementalType) switch
        {
            EElementalStatus.GOOD => 1.5,
            EElementalStatus.ADVERSE => 0.5,
            _ => 1,
        };
        var power = turn.Skill.mSkillData.dependValue == EDependType.MAGIC ? user.totalMagic : user.totalAttack;
        return (int)(-power * plan.Damage / 100.0 * matchUp * 200 / (turn.battleDefenderStatus.totalGuard * 0.7 + 200));
    }

    private static bool HasLanded(LaidEffect effect, UnitLogic unit) => effect.Word switch
    {
        "復活" => !unit.IsDead && unit.hpProportion == effect.Value,
        "バフ解除" => !SkillTrial.Carries(unit, "速度UP") && SkillTrial.Carries(unit, "命中DOWN"),
        "デバフ解除" => SkillTrial.Carries(unit, "速度UP") && !SkillTrial.Carries(unit, "命中DOWN"),
        "リセット" => unit.GetAllBuffs().Count == 0,
        "シールド" => unit.PercentOfMaxHp(unit.shield) == effect.Value,
        _ => SkillTrial.Carries(unit, effect.Word),
    };

    // Checks the stat that an effect raises or lowers, if it does so.
    // isActive: Whether the effect lasts, and hasn't ended.
    private static void AssertStat(LaidEffect effect, UnitLogic unit, bool isActive)
    {
        if (!Stats.TryGetValue(effect.Word.Replace("UP", "").Replace("DOWN", ""), out var stat)) return;
        var (own, added) = stat(unit.unitData);
        var size = effect.InPoints ? effect.Value : own * effect.Value / 100.0;
        if (!isActive) size = 0;
        Assert.Equal(effect.Word.EndsWith("UP", StringComparison.Ordinal) ? size : -size, added, tolerance: 0.5);
    }

    private static void AssertEnded(LaidEffect effect, UnitLogic unit, int expectedHp)
    {
        Assert.False(SkillTrial.Carries(unit, effect.Word), "it ends too late");
        AssertStat(effect, unit, isActive: false);
        Assert.Equal(expectedHp, unit.hp);
    }

    // What an effect does to its carrier's HP from its start to its end.
    private static int Ticks(LaidEffect effect) => SkillTrial.MaxHp / 100 * effect.Word switch
    {
        "自動回復" => effect.Value * (effect.Seconds / effect.Every),
        "やけど" or "毒" => -3 * (effect.Seconds / 5),
        "時限花火" => -10,
        _ => 0,
    };

    // Units that can fire a union skill together.
    private static IEnumerable<int> MembersOf(MUnionSkill union)
    {
        var group = MasterDataManage.All<MUnionSkillBreakdown>().First(each => each.mUnionSkillId == union.id);
        return group.mUnitId.Split(',').Select(int.Parse)
            .Select(key => MasterDataManage.All<MUnit>().First(unit => KeyOf(unit) == key).id);

        // A union skill names certain units, or their elements or types.
        int KeyOf(MUnit unit) => (int)group.type switch { 1 => unit.id, 2 => unit.mElementalId, _ => unit.mUnitTypeId };
    }
}
