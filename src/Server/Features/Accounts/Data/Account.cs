namespace Yorunami.Server;

/// <summary>How a player's clients log in, and which of them plays. Only digests of the account codes are stored.</summary>
internal sealed class Account
{
    public const int MaxTokenLength = 256;

    private const int CodeLength = 24;

    /// <summary>The platform on which the player has registered, as the number that their client has sent.</summary>
    public int Platform { get; set; }
    public string PushToken { get; set; } = "";
    public SnsLink? Sns { get; set; }

    /// <summary>The digests of the account codes, one for each profile that may log in.</summary>
    public List<string> CodeDigests { get; init; } = [];

    /// <summary>
    /// The digests of account codes that stopped working when the account moved. They are kept, so that the profiles with these
    /// codes can be told of the move.
    /// </summary>
    public List<string> MovedDigests { get; init; } = [];

    /// <summary>
    /// The number of the latest game on the account. Only the client with this number may play. The number is made from the time,
    /// but only has to rise.
    /// </summary>
    [Time(TimeKind.NoTime)]
    public long Game { get; set; }

    /// <summary>The number of the first game since which no other profile has played the account.</summary>
    [Time(TimeKind.NoTime)]
    public long OneProfileSince { get; set; }

    /// <summary>
    /// Begins a new game on the account, which ends the earlier game. Returns whether another profile has played the account
    /// since this profile's last game.
    /// </summary>
    /// <param name="last">The number of the profile's last game, or 0.</param>
    public bool BeginGame(long last, long now)
    {
        var isFirstGame = OneProfileSince == 0;
        var wasElsewhere = last < OneProfileSince;

        Game = RisingNumber.After(Game, now);
        if (wasElsewhere || isFirstGame) OneProfileSince = Game;
        return wasElsewhere;
    }

    /// <summary>Goes on with a game that has lost its connection, or refuses the request if a newer one has begun.</summary>
    public void GoOn(long game)
    {
        // The number can be higher than the stored one if the store was lost meanwhile, and an older copy has taken its place.
        Refusal.Unless(game >= Game, ApiInfoCode.NewerLogin);
        Game = game;
    }

    public string IssueCode()
    {
        var code = Secrecy.NewCode(CodeLength);
        CodeDigests.Add(Secrecy.Digest(code));
        return code;
    }

    public bool Admits(string code) => CodeDigests.Contains(Secrecy.Digest(code));

    public bool HasMovedFrom(string code) => MovedDigests.Contains(Secrecy.Digest(code));

    /// <summary>Moves the account to a new profile, whose code is returned. All earlier codes stop working.</summary>
    public string Move()
    {
        PushToken = "";
        MovedDigests.AddRange(CodeDigests);
        CodeDigests.Clear();
        return IssueCode();
    }
}
