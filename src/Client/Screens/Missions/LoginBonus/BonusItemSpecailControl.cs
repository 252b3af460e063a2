namespace Yorunami.Client;

/// <summary>A day on the stamp card for beginners or for a special event.</summary>
public sealed class BonusItemSpecailControl : BonusDay
{
    private const int LongestName = 10;

    [Wired] public GameImage icon = null!;
    [Wired] public Text textName = null!;

    public void setInfo(CampaignCard.Day record, int dayCount, int clearCount)
    {
        ShowDay(dayCount, stampsBeforeToday: clearCount, record.Amount, isHighlighted: dayCount == LoginBonusSpecailControl.Days);
        UIIconFactory.GetShopItemIcon(icon, record.Picture);
        textName.Value = record.Name[..Math.Min(record.Name.Length, LongestName)];
    }
}
