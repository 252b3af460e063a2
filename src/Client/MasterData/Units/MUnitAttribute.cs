/*
 * Adds an image name from column 3 to what the base class decodes.
 */
namespace Yorunami.Client;

/// <summary>A race of units.</summary>
public sealed class MUnitAttribute : DataBase
{
    public string imageResourceName { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        imageResourceName = row[3];
    }
}
