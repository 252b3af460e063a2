using System.Text.Json.Nodes;

namespace Yorunami.Play.Tests;

/// <summary>The game's window in one profile, without its screens: it asks the server and stores what the game would.</summary>
public sealed class Window(AccountStory story, Profile profile, string name)
{
    private const int LoggedInElsewhere = 7;

    private BareClient? line;
    private AccountKey? played, lost;
    private bool isPlayedElsewhere;

    private Promises Promises => story.Promises;

    // The account that is played or, on the title, the one that the next login would play.
    private AccountKey? Own => played ?? profile.Held;

    // The code that requests before the login need. After the login it is null: the server knows who asks.
    private string? Proof => played is null ? Own?.Code : null;

    /// <summary>What the player can do next in this window.</summary>
    public List<Move> Moves()
    {
        if (line is null) return [new(name + " opens", Open)];
        if (lost is not null) return [new(name + " reads that the account has moved", Leave)];
        List<Move> moves = [new(name + " closes", Close)];
        if (isPlayedElsewhere) return moves;
        if (Own is not null) Add("issues a ticket", Issue);
        if (played is not null) Add("loses its line and logs in again", GoOn);
        else if (Own is not null) Add("logs in", () => LogIn(Own));
        else if (story.HasRoomForAnother) Add("registers", Register);
        foreach (var ticket in Promises.Tickets)
        {
            Add($"enters {ticket.Name}", () => Enter(ticket, isKilled: false));
            Add($"enters {ticket.Name} and is killed", () => Enter(ticket, isKilled: true));
        }

        foreach (var sns in story.SnsAccounts)
        {
            Add($"looks at {sns}", () => LookUp(sns));
            Add($"confirms {sns}", () => Confirm(sns));
            if (played is not null) Add($"links {sns}", () => Link(sns));
        }

        if (played is not null && Promises.Links.ContainsValue(played.PlayerId)) Add("unlinks", Unlink);
        return moves;

        void Add(string what, Action action) => moves.Add(new($"{name} {what}", action));
    }

    /// <summary>Takes in what the server has told a logged-in game about its account.</summary>
    public void Hear()
    {
        foreach (var push in line?.TakePushes() ?? [])
        {
            if ((int)push["type"]! != LoggedInElsewhere) continue;

            // Without content it means that the account has moved to another profile.
            if (push["content"] is null) lost = played;
            else isPlayedElsewhere = true;
        }
    }

    public void Close()
    {
        line?.Dispose();
        line = null;
        played = null;
        lost = null;
        isPlayedElsewhere = false;
    }

    /// <summary>Demands that the next start plays the profile's account, or tells what has become of it.</summary>
    public void Prove()
    {
        Close();
        Open();
        if (profile.Held is { } key) LogIn(key);
        Close();
    }

    private void Open() => line = new BareClient(story.Server);

    private void Leave()
    {
        Assert.Equal(ApiInfoCode.CODE_099, Promises.AnswerTo(lost!));
        profile.GiveUp();
        Close();
    }

    private void Register()
    {
        var form = new { name = story.NewName(), platform = 2, deviceToken = profile.Name, gender = 1 };
        var player = line!.Demand(ApiPaths.PLAYER_REGISTER, form).Player;
        var key = new AccountKey((int)player["playerId"]!, (string)player["verificationCode"]!);
        Promises.Give(key);
        profile.Store(key);
        LogIn(key);
    }

    private void GoOn()
    {
        line!.Dispose();
        Open();
        LogIn(played!);
    }

    private void LogIn(AccountKey key)
    {
        var answer = line!.LogIn(key.PlayerId, key.Code);
        Assert.Equal(Promises.AnswerTo(key), answer.Code);
        if (answer.Code != ApiInfoCode.SUCCESS)
        {
            lost = key;
            return;
        }

        Assert.Equal(key.PlayerId, (int)answer.Player["playerId"]!);
        Promises.NoteLogin(key.PlayerId);
        played = key;
    }

    private void Issue()
    {
        var own = Own!;
        var form = new { playerId = own.PlayerId, leadPass = PaperTicket.Password, verificationCode = Proof };
        var answer = line!.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, form);
        Assert.Equal(Promises.AnswerTo(own), answer.Code);
        if (answer.Code != ApiInfoCode.SUCCESS)
        {
            lost = own;
            return;
        }

        var record = answer.Answer["record"]!;
        var end = DateTimeOffset.FromUnixTimeMilliseconds((long)record["leadEffectiveTime"]!);
        Promises.Tickets.Add(new($"ticket {Promises.Tickets.Count + 1}", (string)record["leadCode"]!, own, end));
    }

    private void Enter(PaperTicket ticket, bool isKilled)
    {
        var expected = Promises.AnswerTo(ticket, profile, Own, story.Server.Now);
        var answer = line!.Ask(ApiPaths.DEVICE_CHANGE_VERIFY, new
        {
            deviceToken = profile.Name, leadCode = ticket.LeadCode, leadPass = PaperTicket.Password, queryFlag = false,
            verificationCode = Proof,
        });
        Assert.Equal(expected, answer.Code);
        if (answer.Code != ApiInfoCode.SUCCESS) return;
        var found = answer.Answer["verifyInfo"]!;
        var key = new AccountKey(ticket.Issuer.PlayerId, (string)found["verificationCode"]!);
        Assert.Equal(key.PlayerId, (int)found["playerId"]!);
        Promises.Move(ticket, profile, key);
        Close();
        if (!isKilled) profile.BeginAnewWith(key);
    }

    // The player to whom the SNS account leads, or null.
    private JsonNode? LookUp(string sns, int? confirmedId = null)
    {
        var answer = AskOfSns(ApiPaths.SNS_CHECK, new { snsType = 2, snsId = sns, confirmedId });
        var owner = answer.Answer["playerMsg"];
        Assert.Equal(Promises.Links.TryGetValue(sns, out var linked) ? linked : null, (int?)owner?["playerId"]);
        return owner;
    }

    private void Confirm(string sns)
    {
        if (LookUp(sns) is not { } found) return;
        var playerId = (int)found["playerId"]!;
        var key = new AccountKey(playerId, (string)LookUp(sns, playerId)!["verificationCode"]!);
        Promises.Give(key);
        Close();
        profile.Store(key);
    }

    private void Link(string sns)
    {
        if (LookUp(sns) is not null) return;
        Assert.Equal(ApiInfoCode.SUCCESS, AskOfSns(ApiPaths.SNS_BAND, new { snsType = 2, snsId = sns }).Code);
        Promises.Unlink(played!.PlayerId);
        Promises.Links[sns] = played.PlayerId;
    }

    private void Unlink()
    {
        line!.Demand(ApiPaths.SNS_BAND, new { snsType = 0, snsId = "" });
        Promises.Unlink(played!.PlayerId);
    }

    // Who looks too often for SNS accounts that lead to nobody is taken for a guesser, and has to wait.
    private Reply AskOfSns(string path, object form)
    {
        while (true)
        {
            if (line!.Ask(path, form) is { Code: not ApiInfoCode.TooManyGuesses } answer) return answer;
            story.Server.Now += TimeSpan.FromHours(1);
        }
    }
}
