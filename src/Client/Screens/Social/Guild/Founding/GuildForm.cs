namespace Yorunami.Client;

/// <summary>The form in which the player describes a guild, for founding one and for changing it.</summary>
public sealed class GuildForm : GuildPanel
{
    [Wired] public GuildTextField guildInfo = null!, guildMessage = null!;
    [Wired] public Text styleName = null!;
    [Wired] public PageDots styleDots = null!;

    public List<GameImage> guildIcon = [];

    private bool guildInfoLengthFit, guildMsgLenghtFit;

    public GuildIconType guildIconType { get; private set; }

    /// <summary>The index of the chosen style of play, from 0.</summary>
    public int enterSystemIndex { get; private set; }

    /// <summary>The number by which the server knows the chosen style of play, from 1.</summary>
    public int StyleNumber => enterSystemIndex + 1;

    public string Introduction => guildInfo.Trimmed;

    public string Message => guildMessage.Trimmed;

    /// <summary>The text that tells the player about a banned word in the form, or null if there is none.</summary>
    public string? WordFault
    {
        get
        {
            if (FieldWithBannedWord is null) return null;
            var isIntroduction = FieldWithBannedWord == guildInfo;
            return LanguageManager.Get(isIntroduction ? "gonghuijianjiebaohanjinyongyu" : "gonghuixiaoxibaohanjinyonghu");
        }
    }

    /// <summary>The text that tells the player which field is too short or too long, or null if none is.</summary>
    public string? LengthFault
    {
        get
        {
            if (!guildInfoLengthFit) return LanguageManager.Get("gonghuijianjiezishubufu");
            return guildMsgLenghtFit ? null : LanguageManager.Get("gonghuixiaoxizishubufu");
        }
    }

    private GuildTextField? FieldWithBannedWord =>
        Array.Find([guildInfo, guildMessage], each => GameUtilTool.hasSensitiveWord(each.Trimmed));

    public void Fill(GuildItemInfo guild)
    {
        ShowIcon(guild.IconType);
        ShowStyle(guild.StyleIndex);

        // A text that exists already is allowed until the player changes it. An existing guild always has a description, but
        // maybe no message.
        guildInfoLengthFit = guild.societyId != 0;
        guildMsgLenghtFit = guild.societyMessage != "";
        guildInfo.Begin(GuildLimits.Description, guild.description, guildInfoLengthFit);
        guildMessage.Begin(GuildLimits.Message, guild.societyMessage, guildMsgLenghtFit);
    }

    public void ChooseIcon() => InstantiateController.Open<GuildIconSelectPopup>(
        PrefabPaths.GUILD_CREATE_SELECTICON_PATH, popup => popup.SetData(guildIconType, SelectGuildIconClickBack));

    public void ChooseNextStyle() => ShowStyle((enterSystemIndex + 1) % GuildLimits.Styles);

    public void StrikeBannedWords()
    {
        var input = FieldWithBannedWord?.input;
        if (input != null) input.Text = GameUtilTool.clearSensitiveWord(input.Text);
    }

    private void GuildInfoInputValueChange() => guildInfoLengthFit = guildInfo.CheckTyped();

    private void GuildMsgInputValueChange() => guildMsgLenghtFit = guildMessage.CheckTyped();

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
        enterSystemIndex = index;
        styleName.Value = Guilds.enterSystemStr[index];
        styleDots.Show(index, GuildLimits.Styles);
    }
}
