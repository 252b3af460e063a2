namespace Yorunami.Client;

/// <summary>The full card of a guild member, which opens when the player taps the member in the guild's list.</summary>
public sealed class MemberMemberItemDetail : GuildMemberCard
{
    private const float HeightWithButtons = 282, HeightWithout = 215;

    [Wired] public UnitItem mainUnitItem = null!;
    [Wired] public SceneObject profileBtn = null!;

    private PlayerData? profile;

    protected override PlayerCard PersonInQuestion => member.Card with { MainUnit = mainUnitItem.data };

    // Until the reply comes, the card keeps showing the former member. Its buttons must always act on the member who is shown.
    public override void SetData(GuildMasterMemberListPanel panel, GuildMemberInfo shown) => ShowUserData(panel, shown);

    private void ShowUserData(GuildMasterMemberListPanel panel, GuildMemberInfo shown) =>
        panel.Ask<GetGuildMemberInfoApi>(request => request.GetMemberInfo(shown.playerId))
            .Then(() => RefreshItemInfo(panel, shown));

    private void RefreshItemInfo(GuildMasterMemberListPanel panel, GuildMemberInfo shown)
    {
        memberListPanel = panel;
        member = shown;
        profile = Guilds.getGuildMemberDetail;
        Owner.SetActive(true);

        var isMastersView = panel.memberType == MemberListType.Master;
        var isGuildLasting = Guilds.mineGuildInfo is { IsDisbanded: false };
        var hasButtons = isMastersView && isGuildLasting && !member.Card.IsOwn;
        ShowButtons(hasButtons);
        Transform.Height = hasButtons ? HeightWithButtons : HeightWithout;
        LoadData();
    }

    private void LoadData()
    {
        person.ShowMember(member);
        person.motto?.Value = profile?.Motto ?? member.motto;
        mainUnitItem.SetUnitData(Guilds.getGuildMemberMainUnit);
        profileBtn.SetActive(profile is not null && !member.Card.IsOwn);
    }

    private void ShowProfile()
    {
        UiSound.Tap();
        InstantiateController.Open<GuildMemberMemberItemDetail>(
            PrefabPaths.GUILD_MEMBERLIST_MEMBER_ITEM_DETAIL_PATH, view => view.SetData(profile!, mainUnitItem.data));
    }
}
