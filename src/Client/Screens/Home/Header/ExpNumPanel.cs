namespace Yorunami.Client;

/// <summary>
/// Shows in large figures how much experience the player needs for the next rank. It is visible while the player presses the
/// experience bar.
/// </summary>
public sealed class ExpNumPanel : Component
{
    [Wired] public Text titleTxt = null!, expValueTxt = null!;

    public static string Missing
    {
        get
        {
            var player = DataManage.Player;
            if (player.IsAtTopRank) return "--";
            return GlobalManager.GetThousandNum(Math.Max(0, (long)(player.maxExp - player.nowExp)));
        }
    }

    public void Show()
    {
        expValueTxt.Value = Missing;
        Owner.SetActive(true);
    }

    public void Hide() => Owner.SetActive(false);
}
