namespace Yorunami.Server;

internal sealed class ProfileRequests(GameTables tables, WordFilter words) : Feature
{
    private List<string> Heads => field ??= tables.Rows("Master/m_npc_role", row => row["image_resource_name"]);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.SET_PLAYER_AUTOGRAPH, ChangeMotto);
        routes.Add(ApiPaths.CHANGE_PLAYER_HEAD, ChangeHead);
    }

    private void ChangeMotto(Call call)
    {
        var motto = call.Text("motto");
        Refusal.Unless(motto.Length <= ProfileLimits.LongestMotto, ApiInfoCode.UnusableText);
        words.RequireUsable(motto);
        call.Player.Motto = motto;
    }

    // A player's portrait can be the head of anybody in the story. The client only offers characters whom the player has met. The
    // server can't check that, because it doesn't know all of these meetings.
    private void ChangeHead(Call call)
    {
        var head = call.Text("snsIconUrl");
        var isDefaultPortrait = head == "";
        Refusal.Unless(isDefaultPortrait || Heads.Contains(head), ApiInfoCode.BadRequest);
        call.Player.IconUrl = head;
    }
}
