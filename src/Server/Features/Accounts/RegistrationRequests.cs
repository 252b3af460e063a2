namespace Yorunami.Server;

internal sealed class RegistrationRequests(PlayerStore players, Sessions sessions, GameTables tables) : IFeature
{
    private const int MaxNameLength = 10;

    // Names travel inside texts whose fields these characters separate.
    private const string Separators = "^~|#";

    public void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.PLAYER_CHECK_USER_NAME, call => FreeName(call));
        routes.AddOpen(ApiPaths.PLAYER_REGISTER, Register);
    }

    private void Register(Call call)
    {
        var name = FreeName(call);
        if (players.FindByName(name) is { } abandoned)
        {
            players.Remove(abandoned);
        }

        var player = players.Add(name);
        player.Gender = call.Int("gender");
        Refusal.Unless(player.Gender is 1 or 2, ApiInfoCode.BadRequest);
        player.Account.Platform = call.Int("platform");
        player.Account.DeviceToken = call.Text("deviceToken", Account.MaxTokenLength);
        if (call.Has("snsType"))
        {
            SnsRequests.Link(player, SnsLink.Read(call, "snsId"), players);
            player.IconUrl = call.Has("iconUrl") ? call.Text("iconUrl") : "";
            Refusal.Unless(IsPlain(player.IconUrl), ApiInfoCode.UnusableText);
        }

        StartingState.Give(player, players, tables, call.Now);
        call.LogIn(player, player.Account.IssueCode());
        call.Update(Changed.Player);
    }

    private string FreeName(Call call)
    {
        var name = call.Text("name").Trim();
        Refusal.Unless(name.Length is > 0 and <= MaxNameLength && IsPlain(name), ApiInfoCode.UnusableText);
        Refusal.Unless(players.FindByName(name) is not { } holder || IsAbandoned(holder), ApiInfoCode.CODE_004);
        return name;
    }

    // A registration whose reply was lost must not keep its name from the one who tries again.
    private bool IsAbandoned(Player player) => player.LastLogin == 0 && sessions.Of(player.Id).Count == 0;

    private static bool IsPlain(string text) => !text.Any(letter => char.IsControl(letter) || Separators.Contains(letter));
}
