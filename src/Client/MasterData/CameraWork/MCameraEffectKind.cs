namespace Yorunami.Client;

/// <summary>The path of a camera effect, and the actions that it suits.</summary>
public sealed class MCameraEffectKind : MDataCache
{
    private MCameraPath? mCameraPath;

    public int id { get; private set; }
    public int cameraPathId { get; private set; }

    /// <summary>1 when attacker and first defender are on one side, 2 on opposite sides, anything else either.</summary>
    public int targeType { get; private set; }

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
