using System.Text.Json.Nodes;
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>What the journeys through the team screens share.</summary>
internal static class TeamSteps
{
    /// <summary>A parameter of the request as a text, or null if it was not sent.</summary>
    public static string? Sent(this CarriedRequest request, string key) =>
        JsonNode.Parse(request.Parameters)![key]?.ToString();

    /// <summary>The ids of the team's members on the screen, joined by commas. An empty place has no id.</summary>
    public static string Places(this TeamPage page) =>
        string.Join(',', page.GetTeamMemberListData().Select(unit => unit?.unitId));

    /// <summary>The names of the team's union skills on the screen. An empty slot has the name "".</summary>
    public static string[] Unions(this TeamPage page) =>
        [.. page.GetSkillList().Select(skill => skill?.skillData!.unitSkill!.name ?? "")];

    extension(Journey game)
    {
        /// <summary>How often teams have been sent to the server.</summary>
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

        /// <summary>
        /// The ids of a team's members as the server has them, joined by commas. An empty place has no id, and empty places at
        /// the end are left out.
        /// </summary>
        public string Stored(TeamKind kind, int number = 0) => game.Server.Read(game.Account.PlayerId, player =>
        {
            if (StoredTeam(player, kind, number) is not { } team) return "";
            return string.Join(',', team.UnitIds.Select(id => id == 0 ? "" : $"{id}")).TrimEnd(',');
        });

        /// <summary>The union skills of a quest team in the form in which the server stores them.</summary>
        public string StoredUnions(int number = 0) =>
            game.Server.Read(game.Account.PlayerId, player => StoredTeam(player, TeamKind.Quest, number)!.UnionSkills);
    }

    private static Team? StoredTeam(Player player, TeamKind kind, int number) =>
        player.Teams.Find(team => team.Kind == kind && team.Number == number);
}
