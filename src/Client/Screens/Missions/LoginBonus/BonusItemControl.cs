/*
 * Fills one day of the month's card from its bonus record, using ShowDay for what all cards share.
 */
namespace Yorunami.Client;

/// <summary>A day on the month's stamp card.</summary>
public sealed class BonusItemControl : BonusDay
{
    private const int DaysARow = 6;

    [Wired] public NormalItemControl reward = null!;

    public void setInfo(MLoginBonusDaily record, int indexDay, int clearCount)
    {
        // Of 24 days, this highlights 6, 12, 18 and 24.
        ShowDay(indexDay, stampsBeforeToday: clearCount, record.reward_count, isHighlighted: indexDay % DaysARow == 0);
        reward.SetItem(record.m_id, record.m_resource_type_id, record.reward_count);
        // An unknown type is only logged, and the day stays on the card.
        if (MasterDataManage.GetMasterData<MResourceType>(record.m_resource_type_id) is null)
            Log.Err("MResourceType no find!!!  " + record.m_resource_type_id);
    }
}
