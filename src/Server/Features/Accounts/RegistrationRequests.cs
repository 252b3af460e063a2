namespace Yorunami.Server;

internal sealed class RegistrationRequests(
    PlayerStore players, SnsAccounts snsAccounts, Sessions sessions, StartingState startingState) : Feature
{
    private const int Female = 1, Male = 2;

    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.PLAYER_CHECK_USER_NAME, call => RequireFreeName(call));
        routes.AddOpen(ApiPaths.PLAYER_REGISTER, Register);
    }

    private void Register(Call call)
    {
        var name = RequireFreeName(call);

        // A name that is free may still belong to an abandoned registration.
        if (players.FindByName(name) is { } abandoned) players.Remove(abandoned);

        // If anything below is refused, the new player isn't stored, and the abandoned one stays.
        var player = players.Add(name);
        player.Gender = call.Int("gender");
        Refusal.Unless(player.Gender is Female or Male, ApiInfoCode.BadRequest);
        player.Account.Platform = call.Int("platform");
        if (call.Has("snsType"))
        {
            snsAccounts.Link(player, SnsLink.Read(call, "snsId"));
            player.IconUrl = call.Has("iconUrl") ? call.Text("iconUrl") : "";

            // Like all texts of players, the address mustn't contain the characters that separate the fields of records.
            Refusal.Unless(WordFilter.IsPlain(player.IconUrl), ApiInfoCode.UnusableText);
        }

        startingState.Give(player);
        call.LogIn(player, player.Account.IssueCode());
    }

    private string RequireFreeName(Call call)
    {
        var name = call.Text("name").Trim();
        var isFit = name.Length <= ProfileLimits.LongestName && VisibleText.IsIn(name) && WordFilter.IsPlain(name);
        Refusal.Unless(isFit, ApiInfoCode.UnusableText);

        var holder = players.FindByName(name);
        Refusal.Unless(holder is null || IsAbandoned(holder), ApiInfoCode.CODE_004);
        return name;
    }

    // Whether a registration has never led to a login. Its reply may have been lost, and whoever tries again must get the name.
    private bool IsAbandoned(Player player) => player.LastLogin == 0 && !player.IsTownsperson && !sessions.IsConnected(player.Id);
}
