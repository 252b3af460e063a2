/*
 * Shows a name and rank, or hides its own object when the name is null.
 */
namespace Yorunami.Client;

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
