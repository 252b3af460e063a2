namespace Yorunami.Client;

/// <summary>What founding and editing share: the emblem, the style of play, the introduction and the message.</summary>
public sealed class GuildForm : GuildPanel
{
    [Wired] public GuildTextField guildInfo = null!, guildMessage = null!;
    [Wired] public Text styleName = null!;
    [Wired] public PageDots styleDots = null!;
    public List<GameImage> guildIcon = [];

    private bool guildInfoLengthFit, guildMsgLenghtFit;

    public GuildIconType guildIconType { get; private set; }
    public int enterSystemIndex { get; private set; }

    public string Introduction => guildInfo.Trimmed;

    public string Message => guildMessage.Trimmed;

    public void Fill(GuildItemInfo guild)
    {
        ShowIcon(guild.IconType);
        ShowStyle(guild.StyleIndex);

        // What a guild has already counts as fit until it is changed.
        (guildInfoLengthFit, guildMsgLenghtFit) = (guild.societyId != 0, guild.societyMessage != "");
        guildInfo.Begin(GuildLimits.Description, guild.description, guildInfoLengthFit);
        guildMessage.Begin(GuildLimits.Message, guild.societyMessage, guildMsgLenghtFit);
    }

    public void ChooseIcon() => InstantiateController.Open<GuildIconSelectPopup>(
        PrefabPaths.GUILD_CREATE_SELECTICON_PATH, popup => popup.SetData(guildIconType, SelectGuildIconClickBack));

    public void TurnStyle() => ShowStyle((enterSystemIndex + 1) % GuildLimits.Styles);

    /// <summary>What to tell the player of the first text with a banned word.</summary>
    /// <param name="isCleaning">The words are struck from that text.</param>
    public string? WordFault(bool isCleaning)
    {
        var spoilt = Array.Find([guildInfo, guildMessage], each => GameUtilTool.hasSensitiveWord(each.Trimmed));
        if (spoilt is null) return null;
        if (isCleaning) spoilt.input.Text = GameUtilTool.clearSensitiveWord(spoilt.input.Text);
        return LanguageManager.Get(spoilt == guildInfo ? "gonghuijianjiebaohanjinyongyu" : "gonghuixiaoxibaohanjinyonghu");
    }

    public string? LengthFault() =>
        !guildInfoLengthFit ? LanguageManager.Get("gonghuijianjiezishubufu")
        : !guildMsgLenghtFit ? LanguageManager.Get("gonghuixiaoxizishubufu")
        : null;

    private void GuildInfoInputValueChange() => guildInfoLengthFit = guildInfo.TakeChange();

    private void GuildMsgInputValueChange() => guildMsgLenghtFit = guildMessage.TakeChange();

    private void SelectGuildIconClickBack(GuildIconType icon)
    {
        if (!IsGone) ShowIcon(icon);
    }

    private void ShowIcon(GuildIconType icon)
    {
        guildIconType = icon;
        guildIcon.ForEach(image => image.ResetSprite(UIIconFactory.GUILD_ATLAS, $"{icon}"));
    }

    private void ShowStyle(int index)
    {
        (enterSystemIndex, styleName.Value) = (index, Guilds.enterSystemStr[index]);
        styleDots.Show(index, GuildLimits.Styles);
    }
}
