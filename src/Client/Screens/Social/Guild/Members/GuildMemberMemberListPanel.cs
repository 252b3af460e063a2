namespace Yorunami.Client;

/// <summary>The members as rows, which tell who has been away for how long.</summary>
public sealed class GuildMemberMemberListPanel : GuildPanel
{
    [Wired] public SceneObject memberGrid = null!;

    private readonly List<GuildMemberNormal> memberList = [];

    /// <summary>Comes with the id of the member whose button was pressed.</summary>
    public Signal<int> Chosen { get; } = new();

    /// <returns>The member's row, which alone is marked.</returns>
    public SceneObject? Mark(int? playerId)
    {
        SceneObject? marked = null;
        foreach (var row in memberList)
        {
            var isChosen = row.member.playerId == playerId;
            row.chosen.SetActive(isChosen);
            if (isChosen) marked = row.Owner;
        }
        return marked;
    }

    protected override void OnStarted()
    {
        Listeners.Add(EngineEventType.GUILD_MASTER_REFRESH_ITEM_CALLBACK, RemoveRow);
        if (Guilds.mineGuildInfo is { } guild) StartRoutine(CreatMemberList(guild));
    }

    private IEnumerable<Wait> CreatMemberList(GuildItemInfo guild) => GuildRows.Gradually(guild.guildMembers, 5, member =>
    {
        var row = GuildMemberNormal.Add(memberGrid);
        row.SetData(member, isGuildMaster: false, canClick: true);
        row.moreBtn.Clicked.Add(() => Chosen.Invoke(member.playerId));
        memberList.Add(row);
    });

    private void RemoveRow(EngineEvent e)
    {
        var playerId = (e.eventParams as GuildMasterShowMemberItem)?.member.playerId;
        if (memberList.Find(row => row.member.playerId == playerId) is { } gone && memberList.Remove(gone)) gone.Owner.Destroy();
    }
}
