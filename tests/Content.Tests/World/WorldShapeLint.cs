/*
 * Checks the shape of the packed tables: their flags, the chain of chapters and quests, the
 * ladders of levels and ranks, and what units, enemies, buffs and weekly rewards must have. The
 * first test reads the flags from the bundle itself. The others go through the rows that All
 * gives, after the base class's constructor has loaded the tables.
 */
using static Yorunami.Client.MasterDataManage;

namespace Yorunami.Content.Tests;

/// <summary>What the client takes for granted in its tables, such as levels without gaps.</summary>
public sealed class WorldShapeLint : WorldBattleTest
{
    [Fact]
    public void OnlyTheStartUpTablesAreFlaggedSoAndNoneIsKeptForTheTutorial()
    {
        var bundle = ResourcePaths.OnDisk(ResourcePaths.ServerFolder + ResourcePaths.BundleFile(ResourcePaths.MasterBundle));
        Assert.All(PackedTable.ReadAll(Path.Combine(ServedContent.Folder, bundle)), table =>
        {
            Assert.Equal(table.FileName.Contains("/InitLoad/"), table.IsInitLoad);
            Assert.False(table.IsTutorial);
        });
    }

    [Fact]
    public void QuestsRunThroughTheChaptersInOneChainOfRisingIds()
    {
        // TakeWhile stops at the first chapter of another type, so the seven chapters have to
        // stand at the head of the table.
        var chapters = All<MChapter>().TakeWhile(chapter => chapter.type == 1).ToList();
        Assert.Equal(Enumerable.Range(1, 7), chapters.Select(chapter => chapter.chapterIndex));
        Assert.Equal(Enumerable.Range(chapters[0].id, 7), chapters.Select(chapter => chapter.id));
        // Ten quests for each of the seven chapters give 70 pairs, which both quest tables must
        // match in this order.
        var places = from chapter in chapters from index in Enumerable.Range(1, 10) select (chapter.id, index);

        foreach (var quests in new List<MChapterQuest>[] { [.. All<MQuest>()], [.. All<MQuestHard>()] })
        {
            Assert.Equal(places, quests.Select(quest => (quest.mChapterId, quest.questIndex)));
            // Sorted ids without the lowest, and with a 0 at the end, are the expected successors:
            // ids 5, 6 and 9 would need 6, 9 and 0.
            Assert.Equal(quests.Select(quest => quest.id).Order().Skip(1).Append(0), quests.Select(quest => quest.nextQuestId));
        }
    }

    [Fact]
    public void LevelsAndRanksHaveNoGapsAndEachNeedsMoreExperience()
    {
        AssertLadder([.. All<MUnitLevel>().Select(level => (level.id, level.exp))]);
        AssertLadder([.. All<MPlayerRank>().Select(rank => (rank.rank, rank.exp))]);
        // The ladder has no gaps, so its count is also the highest level that a rarity may allow.
        Assert.InRange(All<MUnitRarity>().Max(rarity => rarity.maxLevel), 1, All<MUnitLevel>().Count());
    }

    [Fact]
    public void EveryUnitHasAnOrdinaryAttackAndAPlayablePace() => Assert.All(All<MUnit>(), unit =>
    {
        // IsType fails on null and on derived types, and returns the skill with its type.
        Assert.Equal(0, Assert.IsType<MActiveSkill>(unit.skillB).waitTime);
        Assert.InRange(unit.speed, 80, 160);
        Assert.InRange(unit.mHit, 90, 100);
        Assert.InRange(unit.luck, 10, 30);
    });

    [Fact]
    public void EveryEnemyBeginsWithAnOrdinaryAttackAndWeighsEachSkill() =>
        Assert.All(All<MEnemy>().Concat(All<MRaidBoss>().Select(boss => boss.mEnemy)), enemy =>
        {
            var first = Assert.IsType<MActiveSkill>(enemy.GetSkills()[0]);
            Assert.Equal(
                (ESkillType.ATTACK, ESkillConditionType.UNKNOWN, 0), (first.skillType, first.conditionType, first.waitTime));
            // Spare rates are allowed, but a skill without a rate isn't.
            Assert.True(enemy.mActiveSkillRates.Count >= enemy.mActiveSkillIds.Count);
        });

    [Fact]
    public void EveryKindOfBuffOccursAndEveryBuffCanStartAndAct()
    {
        // CHANGE_PROPERTY is the one kind that may be missing from the table.
        var kinds = Enum.GetValues<EBuffTargetType>().Except([EBuffTargetType.CHANGE_PROPERTY]);
        Assert.Empty(kinds.Except(All<MAttachBuff>().Select(buff => buff.buffCategory!.targetType)));
        Assert.DoesNotContain(All<MAttachBuff>(), buff => buff.workNumber < 1 || buff.startType == EStartType.UNKNOWN);
    }

    /// <summary>The lobby shows each reward as one row with one thing.</summary>
    [Fact]
    public void EveryRewardOfAWeeksWinsIsOneThing() => Assert.All(All<MPVPWinsReward>(), step =>
        Assert.Single(All<MRewardDetail>(), detail => detail.mRewardId == step.mRewardId));

    // Checks that the steps are numbered from 1 without gaps, and that each needs more experience than the last.
    private static void AssertLadder(List<(int Step, int Exp)> ladder)
    {
        Assert.Equal(Enumerable.Range(1, ladder.Count), ladder.Select(rung => rung.Step));
        // Zip pairs each step with the next and ends with the shorter list, so the last step needs
        // no successor. Equal experience fails.
        Assert.All(ladder.Zip(ladder.Skip(1)), pair => Assert.True(pair.First.Exp < pair.Second.Exp));
    }
}
