namespace Yorunami.Client;

/// <summary>
/// A member in the guild's list, drawn as a dressing-room mirror with the member in it. The mirror's lamps are on while the
/// member is online.
/// </summary>
public sealed class GuildMasterShowMemberItem : Component
{
    private static readonly Color Unlit = Color.FromRgb(0x8A82AE);

    [Wired] public PlayerPlate person = null!;

    /// <summary>The thing that the spirit on the member's profile picture always carries.</summary>
    [Wired] public GameImage prop = null!;

    [Wired] public SceneObject selectImage = null!, lit = null!, dark = null!, shade = null!, crown = null!;

    public GuildMasterMemberListPanel memberListPanel { get; private set; } = null!;
    public GuildMemberInfo member { get; private set; } = new();

    public void SetData(GuildMasterMemberListPanel panel, GuildMemberInfo shown)
    {
        memberListPanel = panel;
        member = shown;
        person.Show(shown.Card);
        UIIconFactory.GetPropOfUser(shown.snsIconUrl, prop);
        prop.Color = shown.Card.IsOnline ? Color.White : Unlit;
        lit.SetActive(shown.Card.IsOnline);
        dark.SetActive(!shown.Card.IsOnline);
        shade.SetActive(!shown.Card.IsOnline);
        crown.SetActive(shown.playerId == GuildManager.instance.mineGuildInfo?.leaderPlayerId);
    }

    private void OnPointerClick() => memberListPanel.Choose(member, memberListPanel.memberMemberItemDetail);
}
