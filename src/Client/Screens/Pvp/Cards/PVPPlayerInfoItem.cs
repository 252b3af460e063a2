namespace Yorunami.Client;

/// <summary>A player's card. Each template has only the parts that it needs.</summary>
public sealed class PVPPlayerInfoItem : Component
{
    private const string Green = "#00FF00FF", Red = "#FF0000FF";

    public PVPPlayerItemType showType;
    public PlayerInfoItem? playerItem;
    public Text? nameTxt, otherTxt;

    /// <summary>Shows the player's level.</summary>
    public Text? rankTxt;

    /// <summary>Shows the week's win rate.</summary>
    public Text? rankScaleTxt;

    public SceneObject? meIcon;

    public PVPUserData? data { get; private set; }

    public bool isMe { set => meIcon?.SetActive(value); }

    /// <summary>Whether <see cref="playerItem"/> has the badge that marks a friend.</summary>
    public bool isShowName { set => playerItem?.ShowName(value); }

    public PVPUserData? GetData() => data;

    public void SetData(PVPUserData? player)
    {
        data = player;
        if (player is null)
        {
            // This is never seen, since a card without a player is hidden.
            SetName("没有Player数据");
            return;
        }

        SetName(player.name);
        var rate = $"{player.pvpData.cycleRate}%";
        if (showType == PVPPlayerItemType.BattleResult) rate = Coloured(rate, player.isWin ? Green : Red);
        rankScaleTxt?.Value = rate;
        playerItem?.SetData(player);
        SetLevel(player.level);
        isMe = player.Card.IsOwn;
        isShowName = player.Card.IsFriend;
        SetOtherMsg(player.isWin ? Coloured("WIN+1", Green) : "");
    }

    public void SetName(string name) => nameTxt?.Value = name;

    public void SetLevel(int level) => rankTxt?.Value = $"{level}";

    /// <summary>Shows a text above the card on the result screen, such as "WIN+1" for a winner.</summary>
    public void SetOtherMsg(string message)
    {
        if (showType == PVPPlayerItemType.BattleResult) otherTxt?.Value = message;
    }

    private static string Coloured(string text, string colour) => $"<color={colour}>{text}</color>";
}
