/*
 * Decodes a camera position that MCameraPath looks up by id for the phases of an attack.
 */
namespace Yorunami.Client;

/// <summary>A position of the camera, and its Euler angles in degrees.</summary>
public sealed class MCameraInfo : MDataCache
{
    public int id { get; private set; }
    [AttName("x")] public Vector3 pos { get; private set; }
    [AttName("rotation_x")] public Vector3 rotation { get; private set; }
    public ERelativeTargetType relativeTargetType { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        pos = row.Point(1);
        // A point fills three cells, so the angles begin at 4 and the type follows at 7.
        rotation = row.Point(4);
        relativeTargetType = (ERelativeTargetType)row.Int(7);
        cacheKey = id;
    }
}
