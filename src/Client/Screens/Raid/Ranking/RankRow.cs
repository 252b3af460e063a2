namespace Yorunami.Client;

/// <summary>A guild's place: a row of the list, the line at its foot, or a flag.</summary>
public sealed class RankRow : Component
{
    private static readonly string[] Medals = ["icon_1st", "icon_2nd", "icon_3rd"];

    [Wired] public Text mName = null!, pt = null!;
    [Wired] public GameImage guildIcon = null!, rankImg = null!;
    public Text? rankValue;
    public SceneObject? myMark, stripe;

    public RaidEventRankData data { get; private set; } = null!;

    public void Set(RaidEventRankData guild)
    {
        data = guild;
        (mName.Value, pt.Value) = (guild.name, RaidWords.Points(guild.pt));
        guildIcon.Owner.SetActive(true);
        guildIcon.ResetSprite(UIIconFactory.GUILD_ATLAS, guild.icon);
        myMark?.SetActive(guild.id == DataManage.Player.societyId);
        stripe?.SetActive(guild.rank % 2 == 0);
        rankImg.Enabled = guild.rank <= Medals.Length;
        rankValue?.Value = rankImg.Enabled ? "" : RaidWords.Place(guild.rank);
        if (rankImg.Enabled) ShowMedal(guild.rank);
    }

    /// <summary>One of the first three places, which no guild has taken yet.</summary>
    public void SetFree(int place)
    {
        (mName.Value, pt.Value) = (LanguageManager.Get("raidFreePlace"), "");
        guildIcon.Owner.SetActive(false);
        ShowMedal(place);
    }

    private void ShowMedal(int place) => rankImg.ResetSprite(UIIconFactory.RAID_EVENT, Medals[Math.Max(place, 1) - 1]);
}
