namespace Yorunami.Client;

/// <summary>The members as rows, which tell who has been away for how long.</summary>
public sealed class GuildMemberMemberListPanel : GuildPanel
{
    [Wired] public SceneObject memberGrid = null!;

    public RowList<GuildMemberInfo, GuildMemberNormal> Members => field ??= new(
        memberGrid, MakeRow, member => member.playerId, (row, member) => row.SetData(member, isGuildMaster: false, canClick: true))
    {
        Mark = (row, isChosen) => row.chosen.SetActive(isChosen),
    };

    /// <summary>Comes with the member whose button was pressed.</summary>
    public Signal<GuildMemberInfo> Chosen { get; } = new();

    private GuildMemberNormal MakeRow(SceneObject place)
    {
        var row = GuildMemberNormal.Add(place);
        row.moreBtn.Clicked.Add(() => Chosen.Invoke(row.member));
        return row;
    }
}
