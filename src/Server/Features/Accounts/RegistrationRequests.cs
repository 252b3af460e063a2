namespace Yorunami.Server;

internal sealed class RegistrationRequests(
    PlayerStore players, SnsAccounts accounts, Sessions sessions, StartingState startingState) : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.PLAYER_CHECK_USER_NAME, call => FreeName(call));
        routes.AddOpen(ApiPaths.PLAYER_REGISTER, Register);
    }

    private void Register(Call call)
    {
        var name = FreeName(call);
        if (players.FindByName(name) is { } abandoned) players.Remove(abandoned);
        var player = players.Add(name);
        player.Gender = call.Int("gender");
        Refusal.Unless(player.Gender is 1 or 2, ApiInfoCode.BadRequest);
        player.Account.Platform = call.Int("platform");
        if (call.Has("snsType"))
        {
            accounts.Link(player, SnsLink.Read(call, "snsId"));
            player.IconUrl = call.Has("iconUrl") ? call.Text("iconUrl") : "";
            Refusal.Unless(WordFilter.IsPlain(player.IconUrl), ApiInfoCode.UnusableText);
        }

        startingState.Give(player);
        call.LogIn(player, player.Account.IssueCode());
    }

    private string FreeName(Call call)
    {
        var name = call.Text("name").Trim();
        Refusal.Unless(
            name.Length <= ProfileLimits.LongestName && VisibleText.IsIn(name) && WordFilter.IsPlain(name), ApiInfoCode.UnusableText);
        Refusal.Unless(players.FindByName(name) is not { } holder || IsAbandoned(holder), ApiInfoCode.CODE_004);
        return name;
    }

    // A registration whose reply was lost must not keep its name from the one who tries again.
    private bool IsAbandoned(Player player) => player.LastLogin == 0 && !player.IsTownsperson && !sessions.IsConnected(player.Id);
}
