namespace Yorunami.Server;

/// <summary>The ways into a player. Of account codes only digests are kept.</summary>
internal sealed class Account
{
    public const int MaxTokenLength = 256;

    private const int CodeLength = 24;

    public int Platform { get; set; }
    public string DeviceToken { get; set; } = "";
    public string PushToken { get; set; } = "";
    public SnsLink? Sns { get; set; }
    public Handover? Handover { get; set; }

    /// <summary>One for each device that may log in.</summary>
    public List<string> CodeDigests { get; init; } = [];

    /// <summary>The code that the last SNS lookup handed out; it joins the others once it is used.</summary>
    public string? OfferedDigest { get; set; }

    /// <summary>Of the devices that had the account before it moved: they are told where it has gone.</summary>
    public List<string> MovedDigests { get; init; } = [];

    public string IssueCode()
    {
        var code = Secrecy.NewCode(CodeLength);
        CodeDigests.Add(Secrecy.Digest(code));
        return code;
    }

    public string OfferCode()
    {
        var code = Secrecy.NewCode(CodeLength);
        OfferedDigest = Secrecy.Digest(code);
        return code;
    }

    public bool Admit(string code)
    {
        var digest = Secrecy.Digest(code);
        if (digest == OfferedDigest)
        {
            CodeDigests.Add(digest);
            OfferedDigest = null;
        }

        return CodeDigests.Contains(digest);
    }

    public bool HasMovedFrom(string code) => MovedDigests.Contains(Secrecy.Digest(code));

    /// <summary>Until this login, a device whose reply was lost could take the account again; else nobody would own it.</summary>
    public void CompleteMove()
    {
        if (Handover is { IsTaken: true }) Handover = null;
    }

    /// <returns>The new device's code; all earlier ones stop working.</returns>
    public string MoveTo(string deviceToken)
    {
        DeviceToken = deviceToken;
        PushToken = "";
        Handover = Handover! with { IsTaken = true };
        OfferedDigest = null;
        MovedDigests.AddRange(CodeDigests);
        CodeDigests.Clear();
        return IssueCode();
    }
}
