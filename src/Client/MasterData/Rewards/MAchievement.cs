namespace Yorunami.Client;

/// <summary>A mission that can be completed only once.</summary>
public sealed class MAchievement : MMission
{
    public override void Decode(TableReader row)
    {
        base.Decode(row);
        Star = row.Int(4);
        DecodeMission(row, 5);
    }
}
