namespace Yorunami.Client;

/// <summary>The name and rank of a player in the title of an arena fight.</summary>
public sealed class VersusPlate : Component
{
    [Wired] public Text title = null!;
    [Wired] public Counter rank = null!;

    public void Show(string? name, int playerRank)
    {
        Owner.SetActive(name is not null);
        title.Value = name ?? "";
        rank.Show(playerRank);
    }
}
