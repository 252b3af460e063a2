namespace Yorunami.Client;

/// <summary>A day on the month's stamp card.</summary>
public sealed class BonusItemControl : BonusDay
{
    private const int DaysARow = 6;

    [Wired] public NormalItemControl reward = null!;

    /// <param name="indexDay">The day's number on the card, from 1.</param>
    /// <param name="clearCount">The number of stamps that the card had before today's.</param>
    public void setInfo(MLoginBonusDaily record, int indexDay, int clearCount)
    {
        ShowDay(indexDay, clearCount, record.reward_count, isFestive: indexDay % DaysARow == 0);
        reward.SetItem(record.m_id, record.m_resource_type_id, record.reward_count);
        if (MasterDataManage.GetMasterData<MResourceType>(record.m_resource_type_id) is null)
            Log.Err("MResourceType no find!!!  " + record.m_resource_type_id);
    }
}
