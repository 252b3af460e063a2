namespace Yorunami.Server;

internal sealed class LoginRequests(PlayerStore players) : IFeature
{
    private const int Online = 70;
    private const int Offline = 80;

    public void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.PLAYER_LOGIN, LogIn);
        routes.Add(ApiPaths.CHANGE_PLAYER_STATUS, SwitchStatus);
        routes.Add(ApiPaths.SET_IOS_PUSH_TOKEN, SavePushToken);
    }

    private void LogIn(Call call)
    {
        var (player, code) = call.Has("snsType") ? FindBySns(call) : FindByCode(call);
        call.LogIn(player, code);
        player.Account.CompleteMove();
        call.Answer["historyLoginTime"] = player.LastLogin;
        if (SystemParameters.DayOf(call.Now) != SystemParameters.DayOf(player.LastLogin))
        {
            player.LoginDays++;
        }

        player.LastLogin = call.Now;
        player.Status = Online;

        // The client has no guided tutorial: with any other step it would not open the home screen.
        player.Tutorial.Reach(TutorialProgress.Finished, call.Now);
        call.Update(Changed.Everything);
    }

    private (Player, string) FindBySns(Call call)
    {
        var player = players.FindBySns(SnsLink.Read(call, "verificationCode")) ?? throw new Refusal(ApiInfoCode.CODE_098);
        return (player, player.Account.IssueCode());
    }

    // An unknown player gets the answer of a moved account: its box is the client's way to a new registration.
    private (Player, string) FindByCode(Call call)
    {
        var code = call.Text("verificationCode");
        var player = int.TryParse(call.Text("playerId"), out var id) ? players.Find(id) : null;
        Refusal.Unless(player is not null && player.Account.Admit(code), ApiInfoCode.CODE_099);
        return (player, code);
    }

    private static void SavePushToken(Call call) => call.Player.Account.PushToken = call.Text("token", Account.MaxTokenLength);

    private static void SwitchStatus(Call call)
    {
        var status = call.Int("status");
        Refusal.Unless(status is >= 0 and <= Offline, ApiInfoCode.BadRequest);
        call.Player.Status = status;
    }
}
