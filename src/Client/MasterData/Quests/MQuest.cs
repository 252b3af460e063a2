/*
 * Adds the sub-boss from column 23 as text, with "0" for an empty cell, and SubBossId converts it
 * when asked.
 */
namespace Yorunami.Client;

/// <summary>A normal quest.</summary>
public sealed class MQuest : MChapterQuest
{
    public string mEnemyIdSubBoss { get; private set; } = "0";

    public override int SubBossId => mEnemyIdSubBoss.ToInt();

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mEnemyIdSubBoss = row.IsEmpty(23) ? "0" : row[23];
    }
}
