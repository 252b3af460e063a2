/*
 * Builds the answer from separate lookups that all use the id on the requested player's card, and
 * leaves a field null where the main unit or the guild can't be found.
 */
namespace Yorunami.Server;

/// <summary>Serves the profile of another player, which the chat and the arena show.</summary>
internal sealed class OverviewRequests(PlayerStore players, Cards cards, Guilds guilds, GuildJson guildJson) : Feature
{
    public override void AddRoutes(Routes routes) => routes.AddAboutAnother(ApiPaths.CHAT_CHECK_PLAYER, Describe);

    private void Describe(Call call)
    {
        var card = cards.Get(call.Int("playerId"));
        var player = players.Get(card.Id);

        TeamKind[] kinds = [TeamKind.Arena, TeamKind.Quest];
        // The order of the kinds decides: the quest team is shown only if the arena team is
        // missing or has no members.
        var team = kinds.Select(player.DefaultTeam).FirstOrDefault(each => each?.Members.Any() == true);
        call.Answer["player"] = guildJson.Person(card);
        call.Answer["unit"] = player.Units.Find(unit => unit.Id == player.MainUnitId)?.ToJsonForOthers();
        call.Answer["society"] = guilds.GuildOf(card.Id)?.Name;
        call.Answer["unitTeam"] = (team?.Members ?? []).ToJsonArray(id => player.Unit(id).ToJsonForOthers());
    }
}
