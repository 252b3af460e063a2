namespace Yorunami.Client;

/// <summary>The content of a stamp card of the login bonus, for beginners or for a special event.</summary>
/// <param name="Stamps">The number of stamps that the card had before today's.</param>
public sealed record CampaignCard(List<CampaignCard.Day> Days, int Stamps)
{
    /// <summary>The reward of a day on the card.</summary>
    public sealed record Day(string Name, string Picture, int Amount);
}
