namespace Yorunami.Client;

/// <summary>The paper of a profile. What a record doesn't know is left off it.</summary>
public sealed class ProfileCard : Component
{
    private const string PlainEmblem = "plain-emblem";

    [Wired] public PlayerPlate plate = null!;
    [Wired] public Text societyName = null!, idolName = null!;
    [Wired] public GameImage societyIcon = null!;
    [Wired] public SceneObject idol = null!, team = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public List<UnitItem> members = [];

    private float fullHeight;

    public void Show(ChatPlayerInfo info)
    {
        plate.Show(info.Card);
        ShowUnit(unitItem, info.mainUnit);
        idolName.Value = info.fansName;
        idol.SetActive(info.fansName != "");
        ShowGuild(info);
        ShowTeam(info.UnitTeamList);
    }

    protected override void OnCreated() => fullHeight = Transform.Height;

    private static void ShowUnit(UnitItem icon, UserUnitData? unit)
    {
        icon.Owner.SetActive(unit is { isInit: true });
        icon.SetUnitData(unit is { isInit: true } ? unit : null);
    }

    private void ShowGuild(ChatPlayerInfo info)
    {
        var own = GuildManager.instance.mineGuildInfo;
        var isOwn = own is not null && (own.societyId == info.Card.GuildId || own.name == info.societyName);
        var (name, emblem) = isOwn ? (own!.name, own.icon) : (info.societyName, info.societyIconUrl);
        var hasGuild = name != "" || info.Card.GuildId > 0;
        societyName.Value =
            name != "" ? name : hasGuild ? LanguageManager.Get("profileInGuild") : LanguageManager.Get("wugonghui");
        societyIcon.ResetSprite(
            UIIconFactory.GUILD_ATLAS, !hasGuild ? UIIconFactory.NoGuildEmblem : emblem == "" ? PlainEmblem : emblem);
    }

    private void ShowTeam(List<ChatUnitData> units)
    {
        team.SetActive(units.Count > 0);
        Transform.Height = units.Count > 0 ? fullHeight : fullHeight - team.Transform.Height;
        foreach (var (place, icon) in members.Index()) ShowUnit(icon, units.ElementAtOrDefault(place)?.ToUnit());
    }
}
