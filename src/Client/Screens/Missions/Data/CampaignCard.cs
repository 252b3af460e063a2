namespace Yorunami.Client;

/// <summary>The content of a stamp card of the login bonus, for beginners or for a special event.</summary>
public sealed record CampaignCard(List<CampaignCard.Day> Days, int StampsBeforeToday)
{
    public sealed record Day(string Name, string Picture, int Amount);
}
