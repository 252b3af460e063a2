namespace Yorunami.Client;

/// <summary>The master's main unit before the banner, and around it the faces that the latest members have chosen.</summary>
public sealed class GuildGathering : Component
{
    [Wired] public FigureStand middle = null!;

    /// <summary>From the middle outwards.</summary>
    public List<FigureStand> around = [];

    public void Show(GuildItemInfo guild, UserUnitData? masterUnit)
    {
        Put(middle, masterUnit?.structureData);
        var guests = guild.guildMembers.Where(member => member.playerId != guild.leaderPlayerId).Reverse()
            .Select(FigureOf).Where(figure => figure is not null && figure.path != middle.Shown?.path).Distinct().ToList();
        foreach (var (place, stand) in around.Index()) Put(stand, guests.ElementAtOrDefault(place));
    }

    private static void Put(FigureStand stand, MUnitStructureList? figure)
    {
        stand.Owner.SetActive(figure is not null);
        stand.Show(figure);
    }

    // A head is named after its figure. One of the default heads, or of somebody who is no unit, has none.
    private static MUnitStructureList? FigureOf(GuildMemberInfo member)
    {
        var ending = "/" + member.snsIconUrl?.Split('_')[^1];
        return MasterDataManage.All<MUnitBase>().Select(unit => unit.structureData)
            .FirstOrDefault(figure => figure?.path.EndsWith(ending, StringComparison.Ordinal) == true);
    }
}
