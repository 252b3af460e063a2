namespace Yorunami.Client;

/// <summary>Presents the boss between two warning tapes before it enters.</summary>
public sealed class BossWarning : Moment
{
    private const float SecondsBeforeRoar = 0.35f;

    [Wired] public FigureStand boss = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text title = null!, story = null!;

    /// <summary>Loads the boss's figure before the battle begins, so that the warning doesn't have to wait for it.</summary>
    public void Prepare(BattleQuestData quest)
    {
        var entry = quest.stageDataList.SelectMany(wave => wave.enemyDrops).FirstOrDefault(enemy => enemy.isShowWarning);
        if (entry is not null) boss.Show(MasterDataManage.GetMasterData<MEnemy>(entry.mEnemyId)?.structureData);
    }

    public void Show()
    {
        var unit = BattleData.GetInstance().enemys!.First(enemy => enemy.isBoss);
        title.Value = unit.name;
        story.Value = unit.mUnemyData?.description ?? "";
        element.Show(unit.elementalType);
        boss.Show(unit.structureData);
        BattleSounds.Play(BattleSounds.Warning);
        Play();
        Delay(() => BattleSounds.Play(BattleSounds.BossAppears), SecondsBeforeRoar);
    }
}
