namespace Yorunami.Client;

/// <summary>
/// The tab with the guild's members. Each member is shown in a dressing-room mirror or, if the player prefers a list, in a row.
/// </summary>
public sealed class GuildMasterMemberListPanel : GuildPanel
{
    private const int ListTab = 1;

    [Wired] public SceneObject mirrors = null!, memberGrid = null!, listPlace = null!;

    [Wired] public MemberMemberItemDetail memberMemberItemDetail = null!;

    /// <summary>The short card of the chosen member, which only a master gets, and only in the list.</summary>
    [Wired] public MasterMemberItemDetail masterMemberItemDetail = null!;

    // The list with a row for each member. It is null while the player sees the members in mirrors instead.
    private GuildMemberMemberListPanel? list;

    /// <summary>Whether the player who looks at the list is the guild's master or another member.</summary>
    public MemberListType memberType { get; private set; }

    private RowList<GuildMemberInfo, GuildMasterShowMemberItem> Members => field ??= new(
        memberGrid, AddMirror, member => member.playerId, (mirror, member) => mirror.SetData(this, member))
    {
        Mark = (mirror, isChosen) => mirror.selectImage.SetActive(isChosen),
    };

    public void SetData(MemberListType type) => memberType = type;

    public void Choose(GuildMemberInfo member, GuildMemberCard card)
    {
        UiSound.Tap();
        SetChosen(member.playerId);
        GuildMemberCard other = card == memberMemberItemDetail ? masterMemberItemDetail : memberMemberItemDetail;
        other.Owner.SetActive(false);
        card.SetData(this, member);
    }

    public void Unselect() => SetChosen(null);

    protected override void OnStarted()
    {
        Listeners.Add(EngineEventType.GUILE_UPDATE, _ => RefreshMembers());
        Members.Show(Guilds.mineGuildInfo?.guildMembers ?? []);
    }

    protected override void OnLateFrame()
    {
        // The cards point at the chosen member, who moves when the list is scrolled.
        var chosen = list == null ? Members.ChosenRow?.Owner : list.Members.ChosenRow?.Owner;
        memberMemberItemDetail.PointAt(chosen);
        masterMemberItemDetail.PointAt(chosen);
    }

    private static GuildMasterShowMemberItem AddMirror(SceneObject place) =>
        ResoucesManage.LoadPrefab<GuildMasterShowMemberItem>(PrefabPaths.GUILD_MASTER_MEMBER_ITEM_PATH, place)!;

    private void SetChosen(int? playerId)
    {
        Members.Chosen = playerId;
        if (list != null) list.Members.Chosen = playerId;
    }

    private void RefreshMembers()
    {
        // If the player has no guild any more, the screen is about to change its tabs.
        var guild = Guilds.mineGuildInfo;
        if (guild is null) return;

        ShowMembers(guild.guildMembers);

        if (guild.guildMembers.Exists(member => member.playerId.Equals(Members.Chosen))) return;

        memberMemberItemDetail.Owner.SetActive(false);
        masterMemberItemDetail.Owner.SetActive(false);
        Unselect();
    }

    private void ShowMembers(List<GuildMemberInfo> members)
    {
        Members.Show(members);
        if (list != null) list.Members.Show(members);
    }

    private void ShowAs(int tab)
    {
        var isList = tab == ListTab;
        mirrors.SetActive(!isList);
        GameUtilTool.ClearChild(listPlace, isImmediate: true);
        list = null;
        if (!isList) return;

        list = ResoucesManage.LoadPrefab<GuildMemberMemberListPanel>(PrefabPaths.GUILD_MEMBER_MEMBER_LIST_PANEL_PATH, listPlace);
        if (list == null) return;
        list.Members.Chosen = Members.Chosen;
        list.Members.Show(Members.Entries);
        list.RowPressed.Add(OnRowPressed);
    }

    // A row tells much about the member already. So a master, who may go through many rows, gets only the short card.
    private void OnRowPressed(GuildMemberInfo member) =>
        Choose(member, memberType == MemberListType.Master ? masterMemberItemDetail : memberMemberItemDetail);
}
