namespace Yorunami.Server;

/// <summary>The ways into a player. Of account codes only digests are kept.</summary>
internal sealed class Account
{
    public const int MaxTokenLength = 256;

    private const int CodeLength = 24;

    public int Platform { get; set; }
    public string PushToken { get; set; } = "";
    public SnsLink? Sns { get; set; }

    /// <summary>One for each profile that may log in. None ever takes another's place.</summary>
    public List<string> CodeDigests { get; init; } = [];

    /// <summary>Of the profiles that had the account before it moved: they are told where it has gone.</summary>
    public List<string> MovedDigests { get; init; } = [];

    /// <summary>The game that plays it: each login gets a higher number, and the newest plays.</summary>
    [Time(TimeKind.None)]
    public long Game { get; set; }

    /// <summary>The first game since the one profile alone has played.</summary>
    [Time(TimeKind.None)]
    public long OneProfileSince { get; set; }

    /// <param name="last">The game that the profile has had before, if any.</param>
    /// <returns>Whether another profile has played since.</returns>
    public bool BeginGame(long last, long now)
    {
        var wasElsewhere = last < OneProfileSince;

        // Counted in seconds: a store that was lost may have given higher numbers, and milliseconds would be taken for a time.
        Game = Math.Max(now / 1000, Game + 1);
        if (wasElsewhere || OneProfileSince == 0) OneProfileSince = Game;
        return wasElsewhere;
    }

    /// <summary>For one whose line has broken. It takes nobody's place.</summary>
    public void GoOn(long game)
    {
        Refusal.Unless(game >= Game, ApiInfoCode.PlayedElsewhere);
        Game = game;
    }

    /// <returns>The code of one more profile.</returns>
    public string IssueCode()
    {
        var code = Secrecy.NewCode(CodeLength);
        CodeDigests.Add(Secrecy.Digest(code));
        return code;
    }

    public bool Admits(string code) => CodeDigests.Contains(Secrecy.Digest(code));

    public bool HasMovedFrom(string code) => MovedDigests.Contains(Secrecy.Digest(code));

    /// <returns>The new profile's code; all earlier ones stop working.</returns>
    public string Move()
    {
        PushToken = "";
        MovedDigests.AddRange(CodeDigests);
        CodeDigests.Clear();
        return IssueCode();
    }
}
