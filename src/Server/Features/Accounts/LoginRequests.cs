namespace Yorunami.Server;

internal sealed class LoginRequests(
    StoredAccounts storedAccounts, SnsAccounts snsAccounts, Periods periods, Features features, Updates updates,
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

        // Until the first login this is the time of the registration. With 0 the client would show no stamp cards, and wouldn't
        // notice when a new day begins.
        playerMsg["lastLogin"] = player.LastLogin > 0 ? player.LastLogin : player.Created;
    }

    private void LogIn(Call call)
    {
        var (player, code) = call.Has("snsType") ? AuthenticateBySns(call) : storedAccounts.Authenticate(call);
        call.LogIn(player, code);
        OpenGame(call, player.Account);

        call.Answer["historyLoginTime"] = player.LastLogin;
        var isFirstOfDay = GameCalendar.StartOf(Period.GameDay, call.Now) > player.LastLogin;
        periods.BeginNewOnes(player);
        if (isFirstOfDay) player.LoginDays++;

        // The time of the last login never goes back. Otherwise a day could begin twice when the clock is corrected by seconds.
        player.LastLogin = Math.Max(player.LastLogin, call.Now);
        features.All.ForEach(feature => feature.OnLogin(call, isFirstOfDay));
        updates.SendEverything(call.Login);
        call.SystemInfo = parameters.ToBlock();
    }

    private static void OpenGame(Call call, Account account)
    {
        // A client that has only just registered has had no game yet.
        var lastGame = call.Has("game") ? call.Long("game") : 0;

        if (call.ResumesGame && lastGame > 0)
        {
            account.GoOn(lastGame);
        }
        else
        {
            var wasElsewhere = account.BeginGame(lastGame, call.Now);
            if (wasElsewhere) call.Answer["playedElsewhere"] = true;
        }

        call.Answer["game"] = account.Game;
    }

    private (Player, string) AuthenticateBySns(Call call)
    {
        // In this request, the SNS id stands where the account code would otherwise be.
        var player = snsAccounts.FindOwner(SnsLink.Read(call, "verificationCode")) ?? throw new Refusal(ApiInfoCode.CODE_098);
        return (player, player.Account.IssueCode());
    }

    private static void SavePushToken(Call call) => call.Player.Account.PushToken = call.Text("token", Account.MaxTokenLength);
}
