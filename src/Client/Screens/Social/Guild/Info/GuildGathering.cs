namespace Yorunami.Client;

/// <summary>
/// Shows the master's main unit in front of the guild's banner, and other units around it. These are the units on the profile
/// pictures of the newest members.
/// </summary>
public sealed class GuildGathering : Component
{
    [Wired] public FigureStand middle = null!;

    /// <summary>The places of the other figures, beginning with those next to the middle.</summary>
    public List<FigureStand> around = [];

    public void Show(GuildItemInfo guild, UserUnitData? masterUnit)
    {
        Put(middle, masterUnit?.structureData);

        // The newest members are the last in the guild's list.
        var members = guild.guildMembers.Where(member => member.playerId != guild.leaderPlayerId).Reverse();

        // Despite its name, an MUnitStructureList is a single figure.
        var figures = members.Select(FigureOf).OfType<MUnitStructureList>().Distinct();
        var others = figures.Where(figure => figure.path != middle.Shown?.path).ToList();
        foreach (var (place, stand) in around.Index()) Put(stand, others.ElementAtOrDefault(place));
    }

    private static void Put(FigureStand stand, MUnitStructureList? figure)
    {
        stand.Owner.SetActive(figure is not null);
        stand.Show(figure);
    }

    private static MUnitStructureList? FigureOf(GuildMemberInfo member)
    {
        // The address of a profile picture ends with "_" and the name of the unit's figure.
        var ending = "/" + member.snsIconUrl?.Split('_')[^1];
        return MasterDataManage.All<MUnitBase>().Select(unit => unit.structureData)
            .FirstOrDefault(figure => figure?.path.EndsWith(ending, StringComparison.Ordinal) == true);
    }
}
