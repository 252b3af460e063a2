namespace Yorunami.Client;

/// <summary>Shows the facts of a guild. Each template has only the parts that it needs.</summary>
public sealed class GuildPlate : Component
{
    private static readonly (uint Paper, uint Band)[] FlyerColoursByEmblem =
        [(0xFFF6DC, 0x4A5CC8), (0xFFE3CF, 0xE0563E), (0xFFDDE8, 0xD1447E), (0xDDF0FF, 0x2B78C8), (0xE2F7DC, 0x23895A)];

    [Wired] public Text guildName = null!, memberCount = null!, applyType = null!;

    /// <summary>The guild's style, such as "beginners welcome".</summary>
    [Wired] public Text enterType = null!;

    /// <summary>The background of <see cref="applyType"/>.</summary>
    [Wired] public GameImage arrowType = null!;

    public Text? guildLv, createTime, guildInfoValue;
    public List<GameImage> guildIcon = [];
    public List<Image> papers = [], bands = [];

    public void Show(GuildItemInfo guild)
    {
        var guilds = GuildManager.instance;
        guildIcon.ForEach(image => image.ResetSprite(UIIconFactory.GUILD_ATLAS, guild.icon));
        guildName.Value = guild.name;
        memberCount.Value = $"{guild.memberCount}人/{guild.maxMember}人";
        applyType.Value = guilds.applyType[guild.autoApprove ? 1 : 0];
        arrowType.ResetSprite(UIIconFactory.GUILD_ATLAS, guild.autoApprove ? "freeJoinIcon" : "approvalIcon");
        enterType.Value = guilds.enterSystemStr[guild.StyleIndex];
        guildLv?.Value = $"Lv.{guild.level}";
        createTime?.Value = GuildManager.DateText(guild.created, "yyyy.MM.dd");
        guildInfoValue?.Value = guild.description;

        // An emblem that this client doesn't know has the colours of the first one.
        var (paper, band) = FlyerColoursByEmblem[(int)guild.IconType];
        papers.ForEach(image => image.Color = Color.FromRgb(paper));
        bands.ForEach(image => image.Color = Color.FromRgb(band));
    }
}
