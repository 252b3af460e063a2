namespace Yorunami.Client;

/// <summary>A camera of the battle that stays in its place.</summary>
public sealed class MBattleCamera : MDataCache
{
    [AttName("x")] public Vector3 position { get; private set; }
    [AttName("rotation_x")] public Vector3 rotation { get; private set; }
    public int fieldOfView { get; private set; }

    public override void Decode(TableReader row)
    {
        position = row.Point(1);
        rotation = row.Point(4);
        fieldOfView = row.Int(7);
        cacheKey = row.Int(0);
    }
}
