namespace Yorunami.Client;

/// <summary>
/// Shows a guild with its place and its points. This is a row of the ranking, the row of the player's own guild below the
/// ranking, or one of the three flags for the best guilds.
/// </summary>
public sealed class RankRow : Component
{
    private static readonly string[] Medals = ["icon_1st", "icon_2nd", "icon_3rd"];

    [Wired] public Text mName = null!, pt = null!;
    [Wired] public GameImage guildIcon = null!, rankImg = null!;

    /// <summary>The place as a number. The flags have only medals.</summary>
    public Text? rankValue;

    /// <summary>Parts that only the rows of the ranking have.</summary>
    public SceneObject? myMark, stripe;

    public RaidEventRankData data { get; private set; } = null!;

    public void Set(RaidEventRankData guild)
    {
        data = guild;
        mName.Value = guild.name;
        pt.Value = RaidWords.Points(guild.pt);
        guildIcon.Owner.SetActive(true);
        guildIcon.ResetSprite(UIIconFactory.GUILD_ATLAS, guild.icon);
        myMark?.SetActive(guild.id == DataManage.Player.societyId);
        stripe?.SetActive(guild.rank % 2 == 0);

        var hasMedal = guild.rank <= Medals.Length;
        rankImg.Enabled = hasMedal;
        rankValue?.Value = hasMedal ? "" : RaidWords.Place(guild.rank);
        if (hasMedal) ShowMedal(guild.rank);
    }

    /// <summary>Shows one of the first three places while no guild has it.</summary>
    public void SetFree(int place)
    {
        mName.Value = LanguageManager.Get("raidFreePlace");
        pt.Value = "";
        guildIcon.Owner.SetActive(false);
        ShowMedal(place);
    }

    private void ShowMedal(int place)
    {
        // Places begin with 1. A faulty reply could name a lower one, which must not end in an exception.
        var index = Math.Max(place, 1) - 1;
        rankImg.ResetSprite(UIIconFactory.RAID_EVENT, Medals[index]);
    }
}
