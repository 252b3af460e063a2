namespace Yorunami.Client;

/// <summary>The card that a mirror opens. It fetches the member's main unit first.</summary>
public sealed class MemberMemberItemDetail : GuildMemberCard
{
    private const float HeightWithButtons = 282, HeightWithout = 215;

    [Wired] public UnitItem mainUnitItem = null!;
    [Wired] public SceneObject profileBtn = null!;

    private PlayerData? detail;

    protected override PlayerCard Shown => member.Card with { MainUnit = mainUnitItem.data };

    // Until the reply the card stays as it is, buttons and all: they must never act on another than the one shown.
    public override void SetData(GuildMasterMemberListPanel panel, GuildMemberInfo shown) => ShowUserData(panel, shown);

    private void ShowUserData(GuildMasterMemberListPanel panel, GuildMemberInfo shown) =>
        panel.Ask<GetGuildMemberInfoApi>(request => request.GetMemberInfo(shown.playerId))
            .Then(() => RefreshItemInfo(panel, shown));

    private void RefreshItemInfo(GuildMasterMemberListPanel panel, GuildMemberInfo shown)
    {
        (memberListPanel, member, detail) = (panel, shown, Guilds.getGuildMemberDetail);
        Owner.SetActive(true);
        var mayRule = panel.memberType == MemberListType.Master && !member.Card.IsPlayer
            && Guilds.mineGuildInfo is { disbandTime: 0 };
        ShowButtons(mayRule);
        Transform.Height = mayRule ? HeightWithButtons : HeightWithout;
        LoadData();
    }

    private void LoadData()
    {
        person.ShowMember(member);
        person.motto?.Value = detail?.Motto ?? member.motto;
        mainUnitItem.SetUnitData(Guilds.getGuildMemberMainUnit);
        profileBtn.SetActive(detail is not null && !member.Card.IsPlayer);
    }

    private void ShowProfile()
    {
        UiSound.Tap();
        InstantiateController.Open<GuildMemberMemberItemDetail>(
            PrefabPaths.GUILD_MEMBERLIST_MEMBER_ITEM_DETAIL_PATH, view => view.SetData(detail!, mainUnitItem.data));
    }
}
