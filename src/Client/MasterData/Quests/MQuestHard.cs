/*
 * A hard quest, which adds the sub-boss from column 23 as a number, so SubBossId needs no
 * conversion.
 */
namespace Yorunami.Client;

public sealed class MQuestHard : MChapterQuest
{
    public int mEnemyIdSubBoss { get; private set; }

    public override int SubBossId => mEnemyIdSubBoss;

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mEnemyIdSubBoss = row.OptionalInt(23);
    }
}
