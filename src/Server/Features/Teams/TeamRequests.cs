namespace Yorunami.Server;

/// <summary>
/// Saves the teams that players have edited. A team is known by its kind and its number, and keeps its id for
/// as long as it has members.
/// </summary>
internal sealed class TeamRequests(PlayerStore players, CoreTables tables, Updates updates) : Feature
{
    public override void AddRoutes(Routes routes) => routes.Add(ApiPaths.UNITY_TEAM_UPDATE, Save);

    private static void KeepOneDefault(Player player, TeamKind kind, int? wishedNumber, int? formerNumber)
    {
        var teams = player.Teams.FindAll(team => team.Kind == kind);

        // The former default team may have been emptied, and so deleted. Then the first team takes its place.
        var defaultNumber = IfExists(wishedNumber) ?? IfExists(formerNumber) ?? teams.Min(team => (int?)team.Number);
        player.Teams.RemoveAll(teams.Contains);
        player.Teams.AddRange(teams.Select(team => team with { IsDefault = team.Number == defaultNumber }));

        int? IfExists(int? number) => teams.Exists(team => team.Number == number) ? number : null;
    }

    private void Save(Call call)
    {
        var player = call.Player;
        foreach (var ofKind in SentTeam.ReadAll(call.Text("teams")).GroupBy(sent => sent.Type))
        {
            var formerNumber = player.DefaultTeam(ofKind.Key)?.Number;
            foreach (var sent in ofKind) Replace(player, sent);
            var wishedNumber = ofKind.LastOrDefault(sent => sent.IsDefault == 1)?.Number;
            KeepOneDefault(player, ofKind.Key, wishedNumber, formerNumber);
        }

        // The teams are sent even if nothing has changed here, because the client has edited its own records.
        updates.Send(player.Id, "unitTeams");
    }

    private void Replace(Player player, SentTeam sent)
    {
        var stored = player.Teams.Find(team => team.Kind == sent.Type && team.Number == sent.Number);
        var team = sent.ToTeam(player, stored?.Id ?? players.NewTeamId());
        Refusal.Unless(team.Members.All(id => !tables.Forms[player.Unit(id).MasterId].IsOnlyMaterial), ApiInfoCode.BadRequest);

        if (stored is not null) player.Teams.Remove(stored);
        if (team.Members.Any()) player.Teams.Add(team);
    }
}
