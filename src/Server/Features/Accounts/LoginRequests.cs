namespace Yorunami.Server;

internal sealed class LoginRequests(
    PlayerStore players, SnsAccounts accounts, Periods periods, Features features, Updates updates,
    SystemParameters parameters) : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.PLAYER_LOGIN, LogIn);
        routes.Add(ApiPaths.SET_IOS_PUSH_TOKEN, SavePushToken);
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        playerMsg["platform"] = player.Account.Platform;

        // To the client 0 is another day, which asks for a restart: until the first login, the registration stands in.
        playerMsg["lastLogin"] = player.LastLogin > 0 ? player.LastLogin : player.Created;
    }

    private void LogIn(Call call)
    {
        var (player, code) = call.Has("snsType") ? FindBySns(call) : FindByCode(call);
        call.LogIn(player, code);
        player.Account.CompleteMove();
        call.Answer["historyLoginTime"] = player.LastLogin;
        var isFirstOfDay = GameCalendar.StartOf(Period.GameDay, call.Now) > player.LastLogin;
        periods.Turn(player);
        if (isFirstOfDay) player.LoginDays++;
        player.LastLogin = Math.Max(player.LastLogin, call.Now);
        features.All.ForEach(feature => feature.OnLogin(call, isFirstOfDay));
        updates.SendEverything(player.Id);
        call.System = parameters.ToBlock();
    }

    private (Player, string) FindBySns(Call call)
    {
        var player = accounts.OwnerOf(SnsLink.Read(call, "verificationCode")) ?? throw new Refusal(ApiInfoCode.CODE_098);
        return (player, player.Account.IssueCode());
    }

    // Every store counts its players from the same id, so a stranger's code means another store, not an account that has moved.
    private (Player, string) FindByCode(Call call)
    {
        var code = call.Text("verificationCode");
        var player = int.TryParse(call.Text("playerId"), out var id) ? players.Find(id) : null;
        Refusal.Unless(player?.Account.HasMovedFrom(code) != true, ApiInfoCode.CODE_099);
        Refusal.Unless(player is not null && player.Account.Admit(code), ApiInfoCode.UnknownAccount);
        return (player, code);
    }

    private static void SavePushToken(Call call) => call.Player.Account.PushToken = call.Text("token", Account.MaxTokenLength);
}
