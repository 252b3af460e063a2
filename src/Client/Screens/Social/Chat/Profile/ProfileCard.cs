namespace Yorunami.Client;

/// <summary>
/// The sheet of paper on a profile, with the player, their guild and their team. Parts that aren't known are hidden.
/// </summary>
public sealed class ProfileCard : Component
{
    private const string UnknownEmblem = "plain-emblem";

    [Wired] public PlayerPlate plate = null!;
    [Wired] public Text societyName = null!;
    [Wired] public GameImage societyIcon = null!;
    [Wired] public SceneObject team = null!;

    [Wired] public SceneObject favouriteArtist = null!;
    [Wired] public Text idolName = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public List<UnitItem> members = [];

    private float heightWithTeam;

    public void Show(ChatPlayerInfo info)
    {
        plate.Show(info.Card);
        ShowUnit(unitItem, info.mainUnit);
        idolName.Value = info.fansName;
        favouriteArtist.SetActive(info.fansName != "");
        ShowGuild(info);
        ShowTeam(info.UnitTeamList);
    }

    protected override void OnCreated() => heightWithTeam = Transform.Height;

    private static void ShowUnit(UnitItem icon, UserUnitData? unit)
    {
        // A unit that isn't known is null, or a record without data.
        var isKnown = unit is { isInit: true };
        icon.Owner.SetActive(isKnown);
        icon.SetUnitData(isKnown ? unit : null);
    }

    private void ShowGuild(ChatPlayerInfo info)
    {
        var name = info.societyName;
        var emblem = info.societyIconUrl;
        if (name == "" && info.Card.GuildId <= 0)
        {
            societyName.Value = LanguageManager.Get("wugonghui");
            societyIcon.ResetSprite(UIIconFactory.GUILD_ATLAS, UIIconFactory.NoGuildEmblem);
            return;
        }

        // The profile may lack the name or the emblem. But if it is the player's own guild, both are known.
        var own = GuildManager.instance.mineGuildInfo;
        if (own is not null && (own.societyId == info.Card.GuildId || own.name == name))
        {
            name = own.name;
            emblem = own.icon;
        }

        societyName.Value = name == "" ? LanguageManager.Get("profileInGuild") : name;
        societyIcon.ResetSprite(UIIconFactory.GUILD_ATLAS, emblem == "" ? UnknownEmblem : emblem);
    }

    private void ShowTeam(List<ChatUnitData> units)
    {
        team.SetActive(units.Count > 0);
        Transform.Height = units.Count > 0 ? heightWithTeam : heightWithTeam - team.Transform.Height;
        foreach (var (place, icon) in members.Index()) ShowUnit(icon, units.ElementAtOrDefault(place)?.ToUnit());
    }
}
