/*
 * Checks how the rows of a table become records. Most tests load rows made with Csv and read the
 * records back with Get. In tables with several rows per record, a row with a blank id extends
 * what stands above it, so the order of rows matters. Records that name skills, items or
 * categories find them among the loaded tables, which is why those are loaded first.
 */
namespace Yorunami.Client.Tests;

public sealed class RecordDecodingTests : TableTest
{
    [Fact]
    public void AnActiveSkillsRowsAddBuffsToTheSkillAboveThem()
    {
        const string Child = "0= 9=2 12=3 14=1 15=0 17=0.5";
        // The two rows with a blank id and filled cells become child skills. A row with only
        // column 12 gives its buff to the skill read last: 2 goes to skill 1, and 4 to its first
        // child.
        Load<MActiveSkill>(26, "0=1 5=2500 11=40001 12=1 13=60 15=0", "+12=2", Child, "+12=4", "0= 9=1", "0=2");
        var skill = Get<MActiveSkill>(1);

        Assert.Equal([1, 2], skill.mBuffIds.Select(entry => entry.mAttachBuffId));
        Assert.Equal([3, 4], skill.childs[0].mBuffIds.Select(entry => entry.mAttachBuffId));
        // The wait is given in thousandths, so 2500 becomes 2.5.
        Assert.Equal((2.5f, SkillEmitterType.CenterOfRival), (skill.waitTime, skill.skillEmitterType));
        Assert.Equal((null, 60), (skill.sound, skill.mAttachBuffRate));
        // The child's rate is 100 although its cell holds 0.
        Assert.Equal(("0", 100), (skill.childs[0].sound, skill.childs[0].mAttachBuffRate));
        // The first child has 2 in column 9 and the second has 1, and each appears in just one of
        // the two lists.
        Assert.Equal([skill.childs[0]], skill.GetMutexMSkillDatas());
        Assert.Equal([skill.childs[1]], skill.GetChildMSkillDatas());
        Assert.Empty(Get<MActiveSkill>(2).childs);
    }

    [Fact]
    public void FurtherRowsBelongToTheRecordAboveToTheLastLine()
    {
        Load<MUnionSkill>(20, "0=1 4= 9=7 10=50", "+9=8 10=60", "0=2 9=1", "+9=9 10=70");
        // The first row gives a replacement and the second a rejection. The third, with 0 in
        // column 23, adds to neither list.
        Load<MAttachBuff>(27, "0=1 18=x 21=2 22=4,5", "+21=0 23=4 24=2", "+21=0 23=0");
        Load<MCameraEffect>(4, "0=1 2=5 3=40", "+2=6", "+2=7");
        // isLookAt is true for the blank column 11 and false for the 0 that Csv puts into the
        // second row.
        Load<MEffectList>(12, "0=1 1=10 11=", "0= 1=11");
        Load<MEffect>(15, "0=1 4=0.5 5=ATTACK", "+4=2 5=0", "+4=3 5=UNKNOWN", "0=2 1=spark 5=-1 13=fx 14=1.5");

        Assert.Equal([new(7, 50), new(8, 60)], Get<MUnionSkill>(1).mBuffIds);
        Assert.Equal(2, Get<MUnionSkill>(2).mBuffIds.Count);
        Assert.Equal([4, 5], Assert.Single(Get<MAttachBuff>(1).mAttackBuffReplaceList).GetReplaceValue());
        Assert.Equal(EBuffConditionTarget.BUFF_TYPE, Assert.Single(Get<MAttachBuff>(1).mAttackBuffRejectedList).rejectedTarget);
        Assert.Equal([5, 6, 7], Get<MCameraEffect>(1).conditionIds);
        Assert.Equal(
            [(10, true), (11, false)],
            Get<MEffectList>(1).mEffectList.Select(step => (step.effectDataId, step.isLookAt)));
        // The 0 reads as FINISH, and the row with the unknown name is left out.
        Assert.Equal([new(0.5f, EEventEffectType.ATTACK), new(2, EEventEffectType.FINISH)], Get<MEffect>("1").eventEffectList);
        Assert.Equal("2,spark,0,0,0,-1,0,0,0,0,0,0,0,fx,1.5", Get<MEffect>("2").ToDataString());
    }

    [Fact]
    public void APartRowDressesTheModelAboveIt()
    {
        // Column 13 tells what a further row adds: 4 a scale, 0 a part, 3 a material for the part
        // above. Steel therefore lands on the sword and not on the body.
        Load<MUnitStructureList>(16,
            "0=1 5=body 8=a|b 13=1 14=|1.5 15=0|0", "+6=arm 12=2 13=4", "+8=never 13=2",
            "+5=sword 6=hand 13=0", "+8=steel 9=blade 13=3",
            "0=2 5=other 14=0|0 15=0|0");
        var model = Get<MUnitStructureList>(1);
        var sword = Assert.Single(model.childItems);

        Assert.Equal(["a", "b"], Assert.Single(model.mUnitMaterials).materialList);
        Assert.Equal([new("arm", 2)], model.mUnitObjScales);
        // An empty piece counts as 0, and so does the missing third one.
        Assert.Equal(new Vector3(0, 1.5f, 0), model.hpPosTop);
        Assert.Equal(
            ("hand", 1, new MUnitMaterial("blade", "steel")),
            (sword.codePos, sword.zoom, Assert.Single(sword.mUnitMaterials)));
        Assert.Empty(Get<MUnitStructureList>(2).childItems);
    }

    [Fact]
    public void AProfileNeedsNoIntroduction()
    {
        Load<MNpcRole>(11, "0=4 9=1 10=3");
        Assert.Equal((true, 3, ""), (Get<MNpcRole>(4).isHard, Get<MNpcRole>(4).prologue_chapter_id, Get<MNpcRole>(4).title));
    }

    [Fact]
    public void QuestsShareTheirStagingButNotTheirStrictness()
    {
        const string Row = "0=1 3= 8= 10=5 11=30 23= 37=2 39=unused 40= 41= 42= 43= 44= 45=won 46=255|51|0 58=Line";
        Load<MQuest>(59, Row);
        Load<MQuestHard>(59, Row);
        var quest = Get<MQuest>(1);

        Assert.Equal(
            (0, "0", 0, false),
            (quest.nextQuestId, quest.mEnemyIdSubBoss, Get<MQuestHard>(1).mEnemyIdSubBoss, quest.isGreatBoss));
        Assert.Equal((5, 30), (quest.mEnemyIds[1], quest.appearanceRates[1]));
        // Colour channels are divided by 255, so 51 becomes 0.2.
        Assert.Equal(
            (new Color(1, 0.2f, 0), "Line", true),
            (quest.color, quest.Friend_Position_bigboss, quest.battleNovra.IsExNovra));
        // The same row fails here because a dungeon quest does not accept the blank in column 3.
        Assert.False(TryLoad<MDungeonQuest>(Csv(59, Row)));
        AssertComplaint("column 3");
    }

    [Fact]
    public void AnEnemysWeightsGoByPlaceInItsListOfSkills()
    {
        const string Row = "0=1 12=9 15= 16=3001 17=404 21=0,0,0 22=1.5,0,-2 23=0,0,0";
        Load<MActiveSkill>(26, "0=3001");
        Load<MPassiveSkill>(14, "0=9");

        // Skill 404 is not loaded and drops out of the list. Skill 3001 comes first in what
        // remains and so takes the 70 of column 27.
        Load<MEnemy>(30, Row + " 27=70 28=20");
        Assert.Equal([3001, 9], Get<MEnemy>(1).GetSkills().Select(skill => skill.id));
        Assert.Equal((70, new Vector3(1.5f, 0, -2)), (Get<MEnemy>(1).RateOf(Get<MActiveSkill>(3001)), Get<MEnemy>(1).hitPos));

        // With 27 columns the last index is 26, so the row has no weights and the rate is 0.
        Load<MEnemy>(27, Row);
        Assert.Equal(0, Get<MEnemy>(1).RateOf(Get<MActiveSkill>(3001)));
    }

    [Fact]
    public void ARaidBossIsBoundByHeaderAndItsMissingWeightsAreZero()
    {
        // Columns are found by name, so some may be absent. Here skill 3 has no column for its
        // weight.
        const string Header = "id,name,HP,attack,is_rare,m_elemental_id,hit_pos,personal_pt_hurt_modulus,"
            + "m_active_skill_id_1,m_active_skill_id_3,m_active_skill_id_1_rate\n";
        Load<MActiveSkill>(26, "0=1", "0=3");

        Load<MRaidBoss>(Header + "7,Oni,900,55,1,4,\"1,2,3\",5,1,3,80");
        // The table is filed although this complaint is logged.
        AssertComplaint("raid boss 7", "line 2");
        var boss = Get<MRaidBoss>(7);
        var enemy = Get<MRaidBoss>(7).mEnemy;
        Assert.Equal(("Oni", true, 1), (boss.name, boss.is_rare, boss.personal_pt_hurt_modulus));
        // The enemy's hp stays 0 although the row has 900, and mHit is 100 without a column for
        // it.
        Assert.Equal((7, "Oni", 0, 55, 4, 100), (enemy.id, enemy.name, enemy.hp, enemy.attack, enemy.mElementalId, enemy.mHit));
        Assert.Equal([80, 0], enemy.GetSkills().Select(enemy.RateOf));

        Assert.False(TryLoad<MRaidBoss>(Header + "7,Oni,900,lots,1,4,,5,1,0,80"));
        AssertComplaint("csvReadErr name=MEnemy   id=7  filed=attack");
    }

    // A generator seeded with 1 first draws 0.36.
    [Theory]
    [InlineData(1, "25", 10, 2)]
    [InlineData(1, "25", 30, 8)]
    [InlineData(2, "12", 30, 12)]
    [InlineData(3, "100-200", 0, 136)]
    [InlineData(3, "5-5", 0, 5)]
    [InlineData(4, "10,20,30", 0, 20)]
    [InlineData(5, "100-200", 0, 0)]
    public void DiscsAndBuffsComputeTheirValuesAlike(int type, string value, float baseValue, int expected)
    {
        // Type 1 is a percentage with halves rounded to even: 25% of 10 is 2.5 and gives 2, 25% of
        // 30 is 7.5 and gives 8. Type 2 is the value itself. Type 3 goes 0.36 of the way from 100
        // to 200. Type 4 picks index 1, since 0.36 times 3 is 1.08.
        Load<MDisc>(13, $"0=3 5={value} 6={type}");
        Load<MAttachBuffCategory>(9, "0=1 6=1", "0=2 6=2");
        Load<MAttachBuff>(27, $"0=3 3=1 6={type} 7={value}", $"0=4 3=2 6={type} 7={value}");

        // The record's id plus unitId is 1 in all three calls (3 - 2 and 4 - 3), which matches the
        // seed behind the expected values.
        Assert.Equal(expected, Get<MDisc>(3).GetCalculateValue<int>(unitId: -2, baseValue));
        Assert.Equal(expected, Get<MAttachBuff>(3).GetCalculateValue<int>(unitId: -2, baseValue));
        // Buff 4 is in category 2, which makes the value negative.
        Assert.Equal(-expected, Get<MAttachBuff>(4).GetCalculateValue<int>(unitId: -3, baseValue));
    }

    [Fact]
    public void RecordsThatNoTableHoldsStillReadTheirRows()
    {
        var calendar = Decoded<MLoginBonus>("1,2,春,ごほうび,3,4,5");
        var package = Decoded<MLoginBonusPackage>("1,64,,500");
        var level = Decoded<Parameter>("1,20,30");

        Assert.Equal(
            (2, "春", 3, 4, 5), (calendar.sheetNum, calendar.name, calendar.startAt, calendar.endAt, calendar.loginBonusNum));
        Assert.Equal((64, 500), (package.mResourceTypeId, package.rewardCount));
        Assert.Equal((20, 30), (level.expPerLevel, level.baseSellPricePerLevel));

        static T Decoded<T>(string cells) where T : MDataCache, new()
        {
            // The cells serve as the header too. They must differ from each other, because the
            // reader refuses a repeated column name.
            using var row = new TableReader($"{cells}\n{cells}");
            var record = new T();
            row.Read();
            record.Decode(row);
            return record;
        }
    }

    /// <summary>
    /// The draw of 0.36 gives 136 between 100 and 200, which is read as 1.36.
    /// </summary>
    [Fact]
    public void ADecimalRangeIsInHundredths() =>
        Assert.Equal(1.36f, TypedValue.Threshold(EValueType.DECIMAL_RANGE, "100-200", 1), 4);

    [Fact]
    public void AnEvolutionListsOnlyItemsThatExist()
    {
        Load<MItem>(6, "0=1", "0=3");
        // Item and number stand in pairs from column 1 on. Item 2 is not loaded, so its pair is
        // dropped, as are the pairs of zeros.
        Load<MUnitEvolution>(11, "0=1 1=3 2=4 3=2 4=9 9=1 10=6");

        Assert.Equal([(3, 4), (1, 6)], Get<MUnitEvolution>(1).itemList.Select(item => (item.mItemId, item.needNum)));
    }
}
