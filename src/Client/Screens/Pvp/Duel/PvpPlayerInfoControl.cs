namespace Yorunami.Client;

/// <summary>A player's card in the introduction to one against one.</summary>
public sealed class PvpPlayerInfoControl : Component
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public Text textWinpt = null!;

    public void setInfo(PlayerData? player)
    {
        if (player is null) return;
        plate.Show(PlayerCard.Of(player));
        textWinpt.Value = $"{player.winPt}";
    }
}
