namespace Yorunami.Client;

/// <summary>The beginners' card or a special one, as it stood before today's stamp was asked for.</summary>
public sealed record CampaignCard(List<CampaignCard.Day> Days, int Stamps)
{
    public sealed record Day(string Name, string Picture, int Amount);
}
