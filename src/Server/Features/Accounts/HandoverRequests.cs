namespace Yorunami.Server;

/// <summary>Moves an account to another device with a code and a password.</summary>
internal sealed class HandoverRequests(
    PlayerStore players, StoredAccounts storedAccounts, Handovers handovers, Guesses guesses, Doorkeeper doorkeeper,
    Transactions transactions, Database database) : Feature
{
    private const int CodeLength = 12, GroupLength = 4;
    private const int ShortestPassword = 4, LongestPassword = 12;
    private static readonly TimeSpan Validity = TimeSpan.FromDays(7);

    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, call => ShowLatest(call, OwnerOf(call)));
        routes.AddOpen(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, call => Issue(call, OwnerOf(call)));
        routes.AddOpen(ApiPaths.DEVICE_CHANGE_VERIFY, TakeOver);
    }

    // The player who asks, and their account code. On the title screen the client has not logged in yet, so the request has the
    // code.
    private (Player Player, string AccountCode) OwnerOf(Call call)
    {
        if (call.Has("verificationCode")) return storedAccounts.Authenticate(call);
        Refusal.Unless(!call.Has("playerId") || call.Int("playerId") == call.PlayerId, ApiInfoCode.NotAllowed);
        return (call.Player, call.Login.AccountCode);
    }

    private void Issue(Call call, (Player Player, string AccountCode) owner)
    {
        var password = call.Text("leadPass");
        Refusal.Unless(password.Length is >= ShortestPassword and <= LongestPassword, ApiInfoCode.BadRequest);
        var issued = new Handover(
            Secrecy.NewCode(CodeLength),
            owner.Player.Id,
            Secrecy.HashPassword(password),
            Secrecy.Seal(password, owner.AccountCode),
            call.Now + (long)Validity.TotalMilliseconds);
        handovers.Add(issued);
        Show(call, issued, password);
    }

    private void ShowLatest(Call call, (Player Player, string AccountCode) owner)
    {
        call.Answer["record"] = null;
        foreach (var handover in handovers.UsableOf(owner.Player.Id, call.Now))
        {
            // Only the profile that has issued a code can read its password. The latest code comes last, and overwrites the
            // earlier ones in the answer.
            if (handover.PasswordFor(owner.AccountCode) is { } password) Show(call, handover, password);
        }
    }

    private static void Show(Call call, Handover handover, string password) => call.Answer["record"] = new JsonObject
    {
        ["leadCode"] = InGroups(handover.Code),
        ["leadPass"] = password,
        ["leadEffectiveTime"] = handover.ValidUntil,
    };

    // Answers with the player whose account can be taken over with the code. Unless the client is only asking, this also moves
    // the account to the client's device.
    private void TakeOver(Call call)
    {
        var device = call.Text("deviceToken", Account.MaxTokenLength);
        var ownAccountCode = call.Has("verificationCode") ? call.Text("verificationCode") : call.Session.Login?.AccountCode;
        var handover = handovers.Find(Plain(call.Text("leadCode"))) ?? throw new Refusal(ApiInfoCode.CODE_081);

        Refusal.Unless(handover.MayBeUsedBy(device), ApiInfoCode.TakeOverCodeVoid);
        Refusal.Unless(!handover.HasExpired(call.Now), ApiInfoCode.TakeOverCodeExpired);
        RequirePassword(call, handover);

        // The profile that has issued the code has the account already.
        var isIssuer = ownAccountCode is not null && handover.PasswordFor(ownAccountCode) is not null;
        Refusal.Unless(!isIssuer, ApiInfoCode.CODE_083);

        var player = players.Find(handover.PlayerId) ?? throw new Refusal(ApiInfoCode.UnknownAccount);
        var isOnlyAsking = call.Flag("queryFlag");
        var newAccountCode = isOnlyAsking ? "" : Move(player, handover, device, call);
        call.Answer["verifyInfo"] = new JsonObject
        {
            ["playerId"] = player.Id,
            ["name"] = player.Name,
            ["rank"] = player.Rank,
            ["verificationCode"] = newAccountCode,
        };
    }

    private void RequirePassword(Call call, Handover handover)
    {
        guesses.RefuseWhileTooEarly(handover.Code);
        var isRight = Secrecy.MatchesHash(call.Text("leadPass"), handover.PasswordHash);
        if (isRight) guesses.WasRight(handover.Code);
        else guesses.CountWrong(handover.Code);

        Refusal.Unless(isRight, ApiInfoCode.CODE_082);
    }

    private string Move(Player player, Handover handover, string device, Call call)
    {
        handovers.NoteMove(handover, device);
        transactions.Afterwards(() => doorkeeper.ShutOut(player.Id, Push.AccountMoved, call.Now));

        // The server copies the store after this request. If the store were lost and only an older copy were left, nobody could
        // log in to the account: in that copy only the old device's code is valid, and the old device has given up the account.
        database.MustBeCopied = true;
        return player.Account.Move();
    }

    private static string InGroups(string code) =>
        string.Join('-', code.Chunk(GroupLength).Select(group => new string(group)));

    // The code that was typed, in the form in which it is stored. People copy it by hand, so dashes don't count, and a Japanese
    // keyboard's wide letters are as good as others.
    private static string Plain(string typed) =>
        string.Concat(typed.Select(Narrow).Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();

    private static char Narrow(char letter) => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter;
}
