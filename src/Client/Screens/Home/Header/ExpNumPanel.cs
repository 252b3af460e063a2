namespace Yorunami.Client;

/// <summary>The experience that the next rank still needs, in large figures, while the player presses the bar.</summary>
public sealed class ExpNumPanel : Component
{
    [Wired] public Text titleTxt = null!, expValueTxt = null!;

    public static string Missing => DataManage.Player is { IsAtTopRank: false } player
        ? GlobalManager.GetThousandNum(Math.Max(0, (long)(player.maxExp - player.nowExp)))
        : "--";

    public void Show()
    {
        expValueTxt.Value = Missing;
        Owner.SetActive(true);
    }

    public void Hide() => Owner.SetActive(false);
}
