namespace Yorunami.Client;

/// <summary>One line of the guild's talk: words, a stamp, or the notice of a new unit or disc with links to them.</summary>
public sealed class GuildChatLogItem : Component
{
    private const int STAMP_STRING_LENGTH = 4;
    private const float SenderHeight = 22, Foot = 5;
    private const string UnitLink = "ShowUnit", DiscLink = "ShowDisc";

    [Wired] public PlayerPlate plate = null!;
    [Wired] public Image iconMsg = null!;
    [Wired] public Text sendTime = null!;

    /// <summary>What a player has typed is never read as markup; only a notice stands in <see cref="msgTxt"/>.</summary>
    [Wired] public Text words = null!;

    [Wired] public LinkImgText msgTxt = null!;

    private MUnit? mUnit;
    private MDisc? mdisc;

    public ChatItemInfo chatMsg { get; private set; } = new();

    /// <summary>Empty for a text that is no stamp's sign.</summary>
    public static string GetStampUrl(string sign) => ImageLable.getStampUrl(sign);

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

    private Graphic SetContent(string content)
    {
        var stamp = Enumerable.Range(0, Math.Max(content.Length - STAMP_STRING_LENGTH + 1, 0))
            .Where(at => content[at] == '#')
            .Select(at => GetStampUrl(content.Substring(at, STAMP_STRING_LENGTH)))
            .FirstOrDefault(path => path != "");
        if (stamp is not null)
        {
            iconMsg.Sprite = ResoucesManage.LoadSprite(stamp);
            return iconMsg;
        }

        var notice = CheckMsg(content);
        var text = notice is null ? words : msgTxt;
        text.Value = notice ?? content;
        return text;
    }

    /// <summary>None for a text that is no notice, or names nothing that is known.</summary>
    private string? CheckMsg(string value)
    {
        if (!ChatManager.IsSocietyNotice(value)) return null;
        mUnit = MasterDataManage.GetMasterData<MUnit>(ChatManager.getUnitIDInSocietyNotice(value));
        mdisc = MasterDataManage.GetMasterData<MDisc>(ChatManager.getDiscIDInSocietyNotice(value));
        List<string> gains = [];
        if (mUnit is not null) gains.Add(Gain($"★{mUnit.StarLevel}{mUnit.name}", UnitLink));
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
