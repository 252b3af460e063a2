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
