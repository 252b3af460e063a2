namespace Yorunami.Client;

/// <summary>
/// A tile that shows a player's face, rank and camp, and what they are doing. Each template has only the parts that it needs.
/// </summary>
public sealed class PlayerInfoItem : Component
{
    [Wired] public PlayerPlate plate = null!;
    public PlayerInfoItemType showType;
    public SceneObject? redIcon, whiteIcon, chooseBG;
    public Counter? levelTxt, rateTxt;

    /// <summary>The badge that marks a friend. Despite the old field name, it doesn't show the player's name.</summary>
    public Text? nameTxt;

    /// <summary>The veil over the tile of a player who can't be invited.</summary>
    public AlphaGroup? maskCG;

    public Image? statusPlate;
    public Text? statusTxt;

    /// <summary>Raised when the tile is tapped, if its player can be invited.</summary>
    public Signal<PVPUserData> Tapped { get; } = new();

    public PVPUserData? data { get; private set; }
    public bool isSel { get; private set; }

    /// <summary>Whether the tile's player can be invited.</summary>
    public bool isClick { get; private set; } = true;

    public void SetData(PVPUserData? player)
    {
        data = player;
        if (player is null) return;
        plate.Show(player.Card);
        levelTxt?.Show(player.level);
        rateTxt?.Show((int)player.pvpData.cycleRate);
        redIcon?.SetActive(player.colour == EColourBattleType.RED);
        whiteIcon?.SetActive(player.colour == EColourBattleType.WHITE);
        RefreshState();
    }

    public void RefreshState()
    {
        if (maskCG == null || data is null) return;
        var (words, colour, veil) = LookOf(data.playerState);
        isClick = veil == 0;
        maskCG.Alpha = veil;
        statusTxt?.Value = words;
        statusPlate?.Color = colour;
        statusPlate?.Owner.SetActive(words != "");
    }

    /// <summary>
    /// Shows or hides the badge that marks a friend. Despite the old method name, the player's name isn't affected.
    /// </summary>
    public void ShowName(bool isShown) => nameTxt?.Owner.SetActive(isShown);

    public void SetSel(bool isSelected)
    {
        isSel = isSelected;
        chooseBG?.SetActive(isSelected);
    }

    public void OnClickEvent()
    {
        if (data is null || showType != PlayerInfoItemType.Ordinary) return;
        UiSound.Select();
        if (isClick) Tapped.Invoke(data);
        else Toast.Show(LanguageManager.Get("pvpOnlyWaiting"), "icon/friend");
    }

    // The text about the player's status, the colour of the plate behind it, and how much the tile is veiled, from 0 to 1. Only
    // players who can be invited have no veil.
    private static (string Words, Color Colour, float Veil) LookOf(PlayerStatus status) => status switch
    {
        PlayerStatus.ONLINE_PVP_WAITING => (LanguageManager.Get("pvpdaijizhong"), Palette.AllyDeep, 0),
        PlayerStatus.ONLINE_PVP_MATCHING or PlayerStatus.ONLINE_PVP_INVITER =>
            (LanguageManager.Get("pvp2v2pipeizhong"), Palette.GoldDeep, 0.4f),
        PlayerStatus.ONLINE_2V2_BATTLING or PlayerStatus.ONLINE_PVP_BATTLING =>
            (LanguageManager.Get("pvpduizhanzhong"), Palette.Speaker, 0.4f),
        PlayerStatus.OFFLINE => ("", Palette.Clear, 0.7f),
        _ when Enum.IsDefined(status) => (LanguageManager.Get("qitayouximoshizhong"), Palette.InkMinor, 0.4f),

        // A player with an unknown status can be invited.
        _ => ("", Palette.Clear, 0),
    };
}
