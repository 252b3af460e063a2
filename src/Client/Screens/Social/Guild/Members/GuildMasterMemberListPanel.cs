namespace Yorunami.Client;

/// <summary>Backstage, for master and members alike: everybody's mirror, the card of one of them, and the guild's talk.</summary>
public sealed class GuildMasterMemberListPanel : GuildPanel
{
    [Wired] public SceneObject mirrors = null!, memberGrid = null!, listPlace = null!;
    [Wired] public MemberMemberItemDetail memberMemberItemDetail = null!;
    [Wired] public MasterMemberItemDetail masterMemberItemDetail = null!;

    private GuildMemberMemberListPanel? list;

    public MemberListType memberType { get; private set; }

    private RowList<GuildMemberInfo, GuildMasterShowMemberItem> Members => field ??= new(
        memberGrid, place => ResoucesManage.LoadPrefab<GuildMasterShowMemberItem>(PrefabPaths.GUILD_MASTER_MEMBER_ITEM_PATH, place)!,
        member => member.playerId, (tile, member) => tile.SetData(this, member))
    {
        Mark = (tile, isChosen) => tile.selectImage.SetActive(isChosen),
    };

    public void SetData(MemberListType type) => memberType = type;

    public void Choose(GuildMemberInfo member, GuildMemberCard card)
    {
        UiSound.Tap();
        Mark(member.playerId);
        GuildMemberCard other = card == memberMemberItemDetail ? masterMemberItemDetail : memberMemberItemDetail;
        other.Owner.SetActive(false);
        card.SetData(this, member);
    }

    public void Unselect() => Mark(null);

    protected override void OnStarted()
    {
        Listeners.Add(EngineEventType.GUILE_UPDATE, _ => FollowGuild());
        Members.Show(Guilds.mineGuildInfo?.guildMembers ?? []);
    }

    // The lists scroll.
    protected override void OnLateFrame()
    {
        var chosen = list == null ? Members.ChosenRow?.Owner : list.Members.ChosenRow?.Owner;
        memberMemberItemDetail.PointAt(chosen);
        masterMemberItemDetail.PointAt(chosen);
    }

    private void Mark(int? playerId)
    {
        Members.Chosen = playerId;
        if (list != null) list.Members.Chosen = playerId;
    }

    // Somebody has come or gone. When the guild itself has gone, the screen leaves this tab.
    private void FollowGuild()
    {
        if (Guilds.mineGuildInfo is not { } guild) return;
        ShowMembers(guild.guildMembers);
        if (guild.guildMembers.Exists(member => member.playerId.Equals(Members.Chosen))) return;
        memberMemberItemDetail.Owner.SetActive(false);
        masterMemberItemDetail.Owner.SetActive(false);
        Unselect();
    }

    private void ShowMembers(IEnumerable<GuildMemberInfo> members)
    {
        Members.Show(members);
        if (list != null) list.Members.Show(Members.Entries);
    }

    private void ShowAs(int view)
    {
        var isList = view == 1;
        mirrors.SetActive(!isList);
        GameUtilTool.ClearChild(listPlace, isImmediate: true);
        if (!isList) return;
        list = ResoucesManage.LoadPrefab<GuildMemberMemberListPanel>(PrefabPaths.GUILD_MEMBER_MEMBER_LIST_PANEL_PATH, listPlace);
        if (list == null) return;
        list.Members.Chosen = Members.Chosen;
        list.Members.Show(Members.Entries);
        list.Chosen.Add(ChooseRow);
    }

    // The list has told all about the member already: a master who goes through it gets the card that asks nothing.
    private void ChooseRow(GuildMemberInfo member) =>
        Choose(member, memberType == MemberListType.Master ? masterMemberItemDetail : memberMemberItemDetail);
}
