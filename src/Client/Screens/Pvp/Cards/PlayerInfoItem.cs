namespace Yorunami.Client;

/// <summary>A player's tile. Each template has only the parts that it needs.</summary>
public sealed class PlayerInfoItem : Component
{
    private const float BusyVeil = 0.4f, OfflineVeil = 0.7f;

    [Wired] public PlayerPlate plate = null!;
    public PlayerInfoItemType showType;
    public SceneObject? redIcon, whiteIcon, chooseBG;
    public Counter? levelTxt, rateTxt;

    /// <summary>The badge that marks a friend.</summary>
    public Text? nameTxt;

    /// <summary>The veil over the tile of a player who can't be invited. A tile without it shows no status.</summary>
    public AlphaGroup? maskCG;

    public Image? statusPlate;
    public Text? statusTxt;

    /// <summary>Raised when the tile is tapped, if its player can be invited.</summary>
    public Signal<PVPUserData> Tapped { get; } = new();

    public PVPUserData? data { get; private set; }
    public bool isSel { get; private set; }

    /// <summary>Whether the tile's player can be invited. If their status is unknown, the server decides that.</summary>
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
        var status = data.playerState;
        var isUnknown = !Enum.IsDefined(status);
        isClick = status == PlayerStatus.ONLINE_PVP_WAITING || isUnknown;
        if (isClick) maskCG.Alpha = 0;
        else maskCG.Alpha = status == PlayerStatus.OFFLINE ? OfflineVeil : BusyVeil;

        var (words, colour) = StatusPlateOf(status);
        statusTxt?.Value = words;
        statusPlate?.Color = colour;
        statusPlate?.Owner.SetActive(words != "");
    }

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

    private static (string Words, Color Colour) StatusPlateOf(PlayerStatus status) => status switch
    {
        PlayerStatus.ONLINE_PVP_WAITING => (LanguageManager.Get("pvpdaijizhong"), Palette.AllyDeep),
        PlayerStatus.ONLINE_PVP_MATCHING or PlayerStatus.ONLINE_PVP_INVITER =>
            (LanguageManager.Get("pvp2v2pipeizhong"), Palette.GoldDeep),
        PlayerStatus.ONLINE_2V2_BATTLING or PlayerStatus.ONLINE_PVP_BATTLING =>
            (LanguageManager.Get("pvpduizhanzhong"), Palette.Speaker),
        PlayerStatus.OFFLINE => ("", Palette.Clear),

        // Players with any other known status are busy elsewhere in the game.
        _ when Enum.IsDefined(status) => (LanguageManager.Get("qitayouximoshizhong"), Palette.InkMinor),
        _ => ("", Palette.Clear),
    };
}
