namespace Yorunami.Client;

/// <summary>A camera movement for actions that meet some conditions. Each further row of the table adds a condition.</summary>
public sealed class MCameraEffect : MDataCache
{
    public int id { get; private set; }
    public int cameraKindId { get; private set; }

    /// <summary>The chance in per cent that the camera moves like this when all conditions hold.</summary>
    public int rate { get; private set; }

    [AttName("condition_id")] public List<int> conditionIds { get; } = [];

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        cameraKindId = row.Int(1);
        rate = row.Int(3);
        cacheKey = id;
        do
            conditionIds.Add(row.Int(2));
        while (row.ReadContinuation());
    }

    public MCameraEffectKind? GetMCameraEffectKind() => MasterDataManage.GetMasterData<MCameraEffectKind>(cameraKindId);
}
