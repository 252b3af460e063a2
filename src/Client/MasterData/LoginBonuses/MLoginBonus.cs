/*
 * Decodes a calendar from the seven cells of a row. MasterAssets has no entry for this class, so
 * its Accepts method returns false for it.
 */
namespace Yorunami.Client;

[Unused("The calendars lie in the tables of their kinds")]
public sealed class MLoginBonus : DataBase
{
    public int sheetNum { get; private set; }
    public int startAt { get; private set; }
    public int endAt { get; private set; }
    public int loginBonusNum { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        sheetNum = row.Int(1);
        name = row[2];
        description = row[3];
        startAt = row.Int(4);
        endAt = row.Int(5);
        loginBonusNum = row.Int(6);
    }
}
