namespace Yorunami.Server;

/// <summary>Judges what players write for others to read, as the client does before it sends.</summary>
internal sealed class WordFilter(GameTables tables)
{
    // Texts travel inside records whose fields these characters separate.
    private const string Separators = "^~|#";

    private List<string> Words => field ??=
    [
        .. tables.Rows("Master/m_ngword", row => Prepared(row["words"]))
            .SelectMany(words => words.Split('#', StringSplitOptions.RemoveEmptyEntries)),
    ];

    /// <summary>Free of control characters and of the separators of records.</summary>
    public static bool IsPlain(string text) => !text.Any(letter => char.IsControl(letter) || Separators.Contains(letter));

    /// <summary>Free of forbidden words, whatever their letter case and however they are spaced out.</summary>
    public bool IsDecent(string text) => !Words.Exists(Prepared(text).Contains);

    public void Require(string text) => Refusal.Unless(IsPlain(text) && IsDecent(text), ApiInfoCode.UnusableText);

    private static string Prepared(string text) => text.ToLowerInvariant().Replace(" ", "");
}
