namespace Yorunami.Client;

/// <summary>
/// Shows the master's main unit before the guild's banner, and other figures around it. These are the units whose faces the
/// newest members have chosen for themselves.
/// </summary>
public sealed class GuildGathering : Component
{
    [Wired] public FigureStand middle = null!;

    /// <summary>The places of the other figures, beginning with those next to the middle.</summary>
    public List<FigureStand> around = [];

    public void Show(GuildItemInfo guild, UserUnitData? masterUnit)
    {
        Put(middle, masterUnit?.structureData);

        // The newest members are the last in the guild's list. No figure is shown twice.
        var members = guild.guildMembers.Where(member => member.playerId != guild.leaderPlayerId).Reverse();
        var figures = members.Select(FigureOf).OfType<MUnitStructureList>().Distinct();
        var others = figures.Where(figure => figure.path != middle.Shown?.path).ToList();
        foreach (var (place, stand) in around.Index()) Put(stand, others.ElementAtOrDefault(place));
    }

    private static void Put(FigureStand stand, MUnitStructureList? figure)
    {
        stand.Owner.SetActive(figure is not null);
        stand.Show(figure);
    }

    // The figure whose face the member has chosen. It is null for a default face, and for the face of somebody who isn't a unit.
    private static MUnitStructureList? FigureOf(GuildMemberInfo member)
    {
        // The address of a face ends with "_" and the name of its figure.
        var ending = "/" + member.snsIconUrl?.Split('_')[^1];
        return MasterDataManage.All<MUnitBase>().Select(unit => unit.structureData)
            .FirstOrDefault(figure => figure?.path.EndsWith(ending, StringComparison.Ordinal) == true);
    }
}
