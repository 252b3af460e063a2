namespace Yorunami.Server;

/// <summary>Checks texts that players write for others to read, as the client does before it sends them.</summary>
internal sealed class WordFilter(GameTables tables)
{
    // Texts travel inside records whose fields these characters separate.
    private const string Separators = "^~|#";

    private ForbiddenWords Words => field ??= new(tables.Rows("Master/m_ngword", row => row["words"]));

    public static bool IsPlain(string text) => !text.Any(letter => char.IsControl(letter) || Separators.Contains(letter));

    public bool IsDecent(string text) => Words.FindIn(text) is null;

    public void RequireUsable(string text) => Refusal.Unless(IsPlain(text) && IsDecent(text), ApiInfoCode.UnusableText);
}
