namespace Yorunami.Server;

/// <summary>What lists show of a player.</summary>
/// <param name="LastLogin">0 for a registration that never reached its login.</param>
/// <param name="TeamLevel">The mean level of the arena team.</param>
internal sealed record Card(
    int Id, string Name, int Gender, string IconUrl, int Rank, string Motto, long LastLogin,
    int MainUnitId, int MainMasterId, int MainLevel, bool IsMainEvolved, int TeamLevel)
{
    public bool IsTownsperson => !Player.IsPerson(Id);

    public static Card Of(Player player)
    {
        var main = player.Units.Find(unit => unit.Id == player.MainUnitId);
        var members = player.DefaultTeam(TeamKind.Arena)?.UnitIds ?? [];
        var levels = player.Units.Where(unit => members.Contains(unit.Id)).Select(unit => unit.Level).DefaultIfEmpty(1);
        return new(
            player.Id, player.Name, player.Gender, player.IconUrl, player.Rank, player.Motto, player.LastLogin,
            player.MainUnitId, main?.MasterId ?? 0, main?.Level ?? 0, main?.IsEvolved ?? false, (int)levels.Average());
    }

    /// <summary>What every record of another player begins with.</summary>
    public JsonObject ToJson() =>
        new() { ["playerId"] = Id, ["name"] = Name, ["snsIconUrl"] = IconUrl, ["rank"] = Rank, ["gender"] = Gender };
}
