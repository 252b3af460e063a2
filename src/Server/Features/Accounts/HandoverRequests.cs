namespace Yorunami.Server;

/// <summary>Moves an account to another device with a code and a password.</summary>
internal sealed class HandoverRequests(
    PlayerStore players, Guesses guesses, Doorkeeper doorkeeper, Transactions transactions, Database database) : Feature
{
    private const int CodeLength = 12, GroupLength = 4;
    private static readonly TimeSpan Validity = TimeSpan.FromDays(7);

    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, call => Show(call, OwnerOf(call)));
        routes.AddOpen(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, call => Issue(call, OwnerOf(call)));
        routes.AddOpen(ApiPaths.DEVICE_CHANGE_VERIFY, Verify);
    }

    /// <summary>The title screen asks before any login, and shows the account code instead.</summary>
    private Owner OwnerOf(Call call)
    {
        if (!call.Has("verificationCode"))
        {
            Refusal.Unless(!call.Has("playerId") || call.Int("playerId") == call.PlayerId, ApiInfoCode.NotAllowed);
            return new Owner(call.Player, call.Login.AccountCode);
        }

        var (player, code) = (players.Find(call.Int("playerId")), call.Text("verificationCode"));
        Refusal.Unless(player is not null && player.Account.Admit(code), ApiInfoCode.NotAllowed);
        return new Owner(player, code);
    }

    private static void Issue(Call call, Owner owner)
    {
        var password = call.Text("leadPass");
        Refusal.Unless(password.Length is >= 4 and <= 12, ApiInfoCode.BadRequest);
        owner.Player.Account.Handover = new Handover(
            Secrecy.NewCode(CodeLength),
            call.Slowly(password, () => Secrecy.HashPassword(password)),
            Secrecy.Seal(password, owner.AccountCode),
            call.Now + (long)Validity.TotalMilliseconds);
        Show(call, owner);
    }

    private static void Show(Call call, Owner owner)
    {
        call.Answer["record"] = null;
        if (ValidHandover(owner.Player, call.Now) is { } handover
            && Secrecy.Unseal(handover.SealedPassword, owner.AccountCode) is { } password)
        {
            call.Answer["record"] = new JsonObject
            {
                ["leadCode"] = InGroups(handover.Code),
                ["leadPass"] = password,
                ["leadEffectiveTime"] = handover.ValidUntil,
            };
        }
    }

    private void Verify(Call call)
    {
        var device = call.Text("deviceToken", Account.MaxTokenLength);
        var player = players.FindByLeadCode(Plain(call.Text("leadCode"))) ?? throw new Refusal(ApiInfoCode.CODE_081);
        var handover = ValidHandover(player, call.Now) ?? throw new Refusal(ApiInfoCode.CODE_081);
        var isHolder = device == player.Account.DeviceToken;
        Refusal.Unless(isHolder || !handover.IsTaken, ApiInfoCode.CODE_081);
        Refusal.Unless(IsRightPassword(call, handover), ApiInfoCode.CODE_082);
        Refusal.Unless(!isHolder || handover.IsTaken, ApiInfoCode.CODE_083);

        call.Answer["verifyInfo"] = new JsonObject
        {
            ["playerId"] = player.Id,
            ["name"] = player.Name,
            ["rank"] = player.Rank,
            ["verificationCode"] = call.Flag("queryFlag") ? "" : Move(player, device, call),
        };
    }

    private bool IsRightPassword(Call call, Handover handover)
    {
        var password = call.Text("leadPass");
        if (!call.IsResumed) guesses.Begin(handover.Code);
        var isRight = call.Slowly(handover.PasswordHash, () => Secrecy.IsPassword(password, handover.PasswordHash));
        if (isRight) guesses.WasRight(handover.Code);

        return isRight;
    }

    private string Move(Player player, string device, Call call)
    {
        transactions.Afterwards(() => doorkeeper.ShutOut(player.Id, call.Now));

        // An older copy would know only the code that the old device has given up.
        database.OwesCopy = true;
        return player.Account.MoveTo(device);
    }

    private static string InGroups(string code) =>
        string.Join('-', code.Chunk(GroupLength).Select(group => new string(group)));

    // It is copied by eye and hand: neither the dashes count, nor the wide letters of a Japanese keyboard.
    private static string Plain(string typed) =>
        string.Concat(typed.Select(Narrow).Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();

    private static char Narrow(char letter) => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter;

    private static Handover? ValidHandover(Player player, long now) =>
        player.Account.Handover is { } handover && (handover.IsTaken || now < handover.ValidUntil) ? handover : null;

    private sealed record Owner(Player Player, string AccountCode);
}
