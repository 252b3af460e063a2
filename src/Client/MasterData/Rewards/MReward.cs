namespace Yorunami.Client;

/// <summary>
/// A reward that other tables name by its id. What it contains is listed by <see cref="MRewardDetail"/> records.
/// </summary>
public sealed class MReward : DataBase
{
    public string imageResourceName { get; private set; } = "";
    public bool isPackage { get; private set; }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        imageResourceName = row[3];
        isPackage = row.NumberFlag(4);
    }
}
