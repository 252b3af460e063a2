namespace Yorunami.Client;

/// <summary>Who the player is: icon, rank, name and the way to the next rank.</summary>
public sealed class UserInfoPanel : Component
{
    [Wired] public GameImage headIcon = null!;
    [Wired] public Text RankText = null!, NameText = null!, expValueTxt = null!;
    [Wired] public Image ExpBar = null!;

    public void RefreshData()
    {
        var player = DataManage.Player;
        NameText.Value = player.name;
        RankText.Value = $"{player.rank}";
        ExpBar.Fill = player.nowExp / player.maxExp;
        var missing = Math.Max(0, (long)(player.maxExp - player.nowExp));
        expValueTxt.Value = LanguageManager.Get("homeNextRank", GlobalManager.GetThousandNum(missing));
        UIIconFactory.GetUserIcon(player.snsIconUrl, headIcon, player.gender);
    }
}
