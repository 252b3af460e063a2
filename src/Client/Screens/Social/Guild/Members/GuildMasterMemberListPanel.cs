namespace Yorunami.Client;

/// <summary>Backstage, for master and members alike: everybody's mirror, the card of one of them, and the guild's talk.</summary>
public sealed class GuildMasterMemberListPanel : GuildPanel
{
    [Wired] public SceneObject mirrors = null!, memberGrid = null!, listPlace = null!;
    [Wired] public MemberMemberItemDetail memberMemberItemDetail = null!;
    [Wired] public MasterMemberItemDetail masterMemberItemDetail = null!;

    private readonly List<GuildMasterShowMemberItem> memberList = [];
    private GuildMasterShowMemberItem? selectMemberItem;
    private GuildMemberMemberListPanel? list;

    public MemberListType memberType { get; private set; }

    public void SetData(MemberListType type) => memberType = type;

    public void Choose(GuildMasterShowMemberItem tile, GuildMemberCard card)
    {
        UiSound.Tap();
        Unselect();
        (selectMemberItem = tile).selectImage.SetActive(true);
        GuildMemberCard other = card == memberMemberItemDetail ? masterMemberItemDetail : memberMemberItemDetail;
        other.Owner.SetActive(false);
        card.SetData(tile, tile.member);
    }

    public void Unselect()
    {
        if (selectMemberItem != null) selectMemberItem.selectImage.SetActive(false);
        selectMemberItem = null;
    }

    protected override void OnStarted()
    {
        Listeners.Add(EngineEventType.GUILD_MASTER_REFRESH_ITEM_CALLBACK, RemoveItem);
        StartRoutine(CreatMemberList());
    }

    // Rows are made one after the other, and scroll.
    protected override void OnLateFrame()
    {
        var chosen = list == null ? selectMemberItem?.Owner : list.Mark(selectMemberItem?.member.playerId);
        memberMemberItemDetail.PointAt(chosen);
        masterMemberItemDetail.PointAt(chosen);
    }

    private IEnumerable<Wait> CreatMemberList() => GuildRows.Gradually(Guilds.mineGuildInfo?.guildMembers ?? [], 5, member =>
    {
        var tile = ResoucesManage.LoadPrefab<GuildMasterShowMemberItem>(PrefabPaths.GUILD_MASTER_MEMBER_ITEM_PATH, memberGrid)!;
        tile.SetData(this, member);
        memberList.Add(tile);
    });

    private void RemoveItem(EngineEvent e)
    {
        if (e.eventParams is GuildMasterShowMemberItem tile && memberList.Remove(tile)) tile.Owner.Destroy();
    }

    private void ShowAs(int view)
    {
        var isList = view == 1;
        mirrors.SetActive(!isList);
        GameUtilTool.ClearChild(listPlace, isImmediate: true);
        if (!isList) return;
        list = ResoucesManage.LoadPrefab<GuildMemberMemberListPanel>(PrefabPaths.GUILD_MEMBER_MEMBER_LIST_PANEL_PATH, listPlace);
        list?.Chosen.Add(ChooseRow);
    }

    // The list has told all about the member already: a master who goes through it gets the card that asks nothing.
    private void ChooseRow(int playerId)
    {
        if (memberList.Find(tile => tile.member.playerId == playerId) is { } tile)
            Choose(tile, memberType == MemberListType.Master ? masterMemberItemDetail : memberMemberItemDetail);
    }
}
