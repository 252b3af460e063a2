namespace Yorunami.Client;

/// <summary>What a stamp card for beginners or for a special event shows.</summary>
/// <param name="Stamps">The number of stamps that the card had before today's.</param>
public sealed record CampaignCard(List<CampaignCard.Day> Days, int Stamps)
{
    /// <summary>The reward of a day on the card.</summary>
    public sealed record Day(string Name, string Picture, int Amount);
}
