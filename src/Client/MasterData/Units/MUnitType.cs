namespace Yorunami.Client;

/// <summary>A type of units, such as singers. It decides which of their stats are high.</summary>
public sealed class MUnitType : DataBase
{
    public string imageResourceName { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        imageResourceName = row[3];
    }
}
