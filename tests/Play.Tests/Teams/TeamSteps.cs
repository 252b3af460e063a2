using System.Text.Json.Nodes;
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>What the journeys through the team screens share.</summary>
internal static class TeamSteps
{
    public static string? Sent(this CarriedRequest request, string key) =>
        JsonNode.Parse(request.Parameters)![key]?.ToString();

    public static string Places(this TeamPage page) =>
        string.Join(',', page.GetTeamMemberListData().Select(unit => unit?.unitId));

    public static string[] Unions(this TeamPage page) =>
        [.. page.GetSkillList().Select(skill => skill?.skillData!.unitSkill!.name ?? "")];

    extension(Journey game)
    {
        public int Saves => game.Line.Requests.Count(request => request.Path == ApiPaths.UNITY_TEAM_UPDATE);

        public UnitTeamUI OpenTeams()
        {
            if (!game.CanTap("UnitTeam")) game.Tap("UnitBtn");
            game.Tap("UnitTeam");
            game.WaitForControl("CloseBtn");
            return game.Find<UnitTeamUI>()!;
        }

        public void CloseTeams()
        {
            game.Tap("CloseBtn");
            game.WaitForHome();
        }

        /// <summary>The places of a team on the server, without the empty ones at its end; empty for none.</summary>
        public string Stored(TeamKind kind, int number = 0) => game.Server.Read(game.Account.PlayerId, player =>
            string.Join(',', StoredTeam(player, kind, number)?.UnitIds.Select(id => id == 0 ? "" : $"{id}") ?? []).TrimEnd(','));

        public string StoredUnions(int number = 0) =>
            game.Server.Read(game.Account.PlayerId, player => StoredTeam(player, TeamKind.Quest, number)!.UnionSkills);
    }

    private static Team? StoredTeam(Player player, TeamKind kind, int number) =>
        player.Teams.Find(team => team.Kind == kind && team.Number == number);
}
