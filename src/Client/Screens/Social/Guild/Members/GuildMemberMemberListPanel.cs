namespace Yorunami.Client;

/// <summary>The list of the guild's members as rows, which also tell when each member was last online.</summary>
public sealed class GuildMemberMemberListPanel : GuildPanel
{
    [Wired] public SceneObject memberGrid = null!;

    public RowList<GuildMemberInfo, GuildMemberNormal> Members =>
        field ??= new(memberGrid, MakeRow, member => member.playerId, Fill)
        {
            Mark = (row, isChosen) => row.chosen.SetActive(isChosen),
        };

    public Signal<GuildMemberInfo> RowPressed { get; } = new();

    // In this list the guild's master is a member like all others, and gets no mark.
    private static void Fill(GuildMemberNormal row, GuildMemberInfo member) =>
        row.SetData(member, isGuildMaster: false, canClick: true);

    private GuildMemberNormal MakeRow(SceneObject place)
    {
        var row = GuildMemberNormal.Add(place);
        row.moreBtn.Clicked.Add(() => RowPressed.Invoke(row.member));
        return row;
    }
}
