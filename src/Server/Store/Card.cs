namespace Yorunami.Server;

/// <summary>The few facts about a player that lists show.</summary>
/// <param name="Gender">1 for a woman, and 2 for a man.</param>
/// <param name="LastLogin">When the player last logged in, or 0 if they have only registered.</param>
/// <param name="TeamLevel">The mean level of the player's arena team.</param>
internal sealed record Card(
    int Id, string Name, int Gender, string IconUrl, int Rank, string Motto, long LastLogin,
    int MainUnitId, int MainFormId, int MainLevel, bool IsMainEvolved, int TeamLevel)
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

    /// <summary>Writes the keys that a client reads in every record of another player.</summary>
    public JsonObject ToJson() =>
        new() { ["playerId"] = Id, ["name"] = Name, ["snsIconUrl"] = IconUrl, ["rank"] = Rank, ["gender"] = Gender };
}
