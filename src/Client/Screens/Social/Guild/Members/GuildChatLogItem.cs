namespace Yorunami.Client;

/// <summary>A line of the guild's chat: a text, a stamp, or a notice with a link to a member's new unit or disc.</summary>
public sealed class GuildChatLogItem : Component
{
    private const int STAMP_STRING_LENGTH = 4;
    private const float SenderHeight = 22, Foot = 5;
    private const string UnitLink = "ShowUnit", DiscLink = "ShowDisc";

    [Wired] public PlayerPlate plate = null!;
    [Wired] public Image iconMsg = null!;
    [Wired] public Text sendTime = null!;

    /// <summary>The text that a player has typed. Markup has no effect in it.</summary>
    [Wired] public Text words = null!;

    /// <summary>The text of a notice, whose links are written as markup.</summary>
    [Wired] public LinkImgText msgTxt = null!;

    private MUnit? mUnit;
    private MDisc? mdisc;

    public ChatItemInfo chatMsg { get; private set; } = new();

    public static string GetStampUrl(string sign) => ImageLable.getStampUrl(sign);

    /// <summary>Shows a line of the chat. This object becomes as high as the line needs.</summary>
    public void SetMsgValueBackItemHeight(ChatItemInfo line)
    {
        chatMsg = line;
        plate.Show(line.Sender);
        sendTime.Value = GuildManager.DateText(line.creatTime, "yyyy.MM.dd  HH:mm");
        var shown = SetContent(line.content);
        shown.Owner.SetActive(true);
        if (shown is Text text) text.Transform.Height = text.PreferredHeight;
        Transform.Height = SenderHeight + shown.Transform.Height + Foot;
    }

    private static string? PathOfFirstStamp(string content)
    {
        for (var at = 0; at + STAMP_STRING_LENGTH <= content.Length; at++)
        {
            if (content[at] != '#') continue;
            var path = GetStampUrl(content.Substring(at, STAMP_STRING_LENGTH));
            if (path != "") return path;
        }

        return null;
    }

    // Fills the part that shows this content, and returns it. If there is a stamp, only the stamp is shown.
    private Graphic SetContent(string content)
    {
        var stamp = PathOfFirstStamp(content);
        if (stamp is not null)
        {
            iconMsg.Sprite = ResoucesManage.LoadSprite(stamp);
            return iconMsg;
        }

        var notice = ReadNotice(content);
        var text = notice is null ? words : msgTxt;
        text.Value = notice ?? content;
        return text;
    }

    // Null if this isn't a notice, or if the tables don't have the unit or disc.
    private string? ReadNotice(string value)
    {
        if (!ChatManager.IsSocietyNotice(value)) return null;
        mUnit = MasterDataManage.GetMasterData<MUnit>(ChatManager.getUnitIDInSocietyNotice(value));
        mdisc = MasterDataManage.GetMasterData<MDisc>(ChatManager.getDiscIDInSocietyNotice(value));

        List<string> gains = [];
        if (mUnit is not null) gains.Add(Gain($"★{mUnit.StarLevel}{mUnit.name}", UnitLink));

        // A disc is only announced if it has five stars.
        if (mdisc is not null) gains.Add(Gain($"★5{mdisc.name}", DiscLink));
        return gains.Count > 0 ? string.Join(',', gains) : null;
    }

    private string Gain(string what, string link) =>
        LanguageManager.Get("huodewoxinunitdisc", chatMsg.playerName.Literally(), what.In(Palette.GoldLight), link);

    private void OnHrefClick(string link)
    {
        if (link == UnitLink && mUnit is not null) ChatControl.showUnitPanel(mUnit.id);
        if (link == DiscLink && mdisc is not null) ChatControl.showDiscPanel(mdisc.id);
    }
}
