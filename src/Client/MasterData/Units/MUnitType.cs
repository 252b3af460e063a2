namespace Yorunami.Client;

/// <summary>A role of units.</summary>
public sealed class MUnitType : DataBase
{
    public string imageResourceName { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        imageResourceName = row[3];
    }
}
