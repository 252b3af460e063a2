/*
 * Shows the player's crystals, read again each time the component is enabled.
 */
namespace Yorunami.Client;

public sealed class CrystalInfoControl : Component
{
    [Wired] public Text textTotalNum = null!, textBuyNum = null!, textFreeNum = null!;

    public void onBtnCloseClick()
    {
        UiSound.Cancel();
        Owner.SetActive(false);
    }

    protected override void OnEnabled()
    {
        var player = DataManage.Player;
        textTotalNum.Value = $"{player.coin:N0}個";
        // The bought part is what remains without the free one: 1200 with 200 free shows 1000.
        textBuyNum.Value = $"{player.coin - player.freeCoin:N0}個";
        textFreeNum.Value = $"{player.freeCoin:N0}個";
    }
}
