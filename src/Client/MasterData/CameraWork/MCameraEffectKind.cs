namespace Yorunami.Client;

/// <summary>The path of a camera effect, and the actions that it suits.</summary>
public sealed class MCameraEffectKind : MDataCache
{
    private MCameraPath? mCameraPath;

    public int id { get; private set; }
    public int cameraPathId { get; private set; }

    /// <summary>
    /// The actions for which the effect is right: 1 if attacker and first defender are on the same side, 2 if they are on
    /// opposite sides, and any other number for both.
    /// </summary>
    [AttName("target_type")] public int targeType { get; private set; }

    /// <summary>A column of the table that nothing uses.</summary>
    public int senderType { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        cameraPathId = row.Int(1);
        targeType = row.Int(2);
        senderType = row.Int(3);
        cacheKey = id;
    }

    public MCameraPath? GetMCameraPath() => mCameraPath ??= MasterDataManage.GetMasterData<MCameraPath>(cameraPathId);
}
