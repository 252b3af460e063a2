namespace Yorunami.Client;

/// <summary>A player's card in the introduction to one against one.</summary>
public sealed class PvpPlayerInfoControl : Component
{
    [Wired] public GameImage playerHead = null!;
    [Wired] public Text textName = null!, textWinpt = null!, textLevel = null!;

    public void setInfo(PlayerData? player)
    {
        if (player is null) return;
        UIIconFactory.GetUserIcon(player.snsIconUrl, playerHead, player.gender);
        (textName.Value, textWinpt.Value, textLevel.Value) = (player.name, $"{player.winPt}", $"{player.rank}");
    }
}
