namespace Yorunami.Server;

/// <summary>Moves an account to another device with a code and a password.</summary>
internal sealed class HandoverRequests(PlayerStore players, Guesses guesses, Doorkeeper doorkeeper, Transactions transactions)
    : Feature
{
    private const int CodeLength = 12;
    private static readonly TimeSpan Validity = TimeSpan.FromDays(7);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, Show);
        routes.Add(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, Issue);
        routes.AddOpen(ApiPaths.DEVICE_CHANGE_VERIFY, Verify);
    }

    private static void Issue(Call call)
    {
        var password = call.Text("leadPass");
        Refusal.Unless(password.Length is >= 4 and <= 12, ApiInfoCode.BadRequest);
        call.Player.Account.Handover = new Handover(
            Secrecy.NewCode(CodeLength),
            call.Slowly(password, () => Secrecy.HashPassword(password)),
            Secrecy.Seal(password, call.Login.AccountCode),
            call.Now + (long)Validity.TotalMilliseconds);
        Show(call);
    }

    private static void Show(Call call)
    {
        call.Answer["record"] = null;
        if (ValidHandover(call.Player, call.Now) is { } handover
            && Secrecy.Unseal(handover.SealedPassword, call.Login.AccountCode) is { } password)
        {
            call.Answer["record"] = new JsonObject
            {
                ["leadCode"] = handover.Code,
                ["leadPass"] = password,
                ["leadEffectiveTime"] = handover.ValidUntil,
            };
        }
    }

    private void Verify(Call call)
    {
        var device = call.Text("deviceToken", Account.MaxTokenLength);
        var player = players.FindByLeadCode(call.Text("leadCode").ToUpperInvariant()) ?? throw new Refusal(ApiInfoCode.CODE_081);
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
        if (!call.IsResumed)
        {
            guesses.Begin(handover.Code, call.Now);
        }

        var isRight = call.Slowly(handover.PasswordHash, () => Secrecy.IsPassword(password, handover.PasswordHash));
        if (isRight)
        {
            guesses.WasRight(handover.Code);
        }

        return isRight;
    }

    private string Move(Player player, string device, Call call)
    {
        transactions.Afterwards(() => doorkeeper.ShutOut(player.Id, call.Now));
        return player.Account.MoveTo(device);
    }

    private static Handover? ValidHandover(Player player, long now) =>
        player.Account.Handover is { } handover && (handover.IsTaken || now < handover.ValidUntil) ? handover : null;
}
