namespace Yorunami.Server;

internal enum Voice
{
    None,
    Polite,
    Casual,

    /// <summary>The voice of a child who writes no kanji yet.</summary>
    Kana,
}
