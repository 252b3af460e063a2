namespace Yorunami.Server;

/// <summary>How a townsperson speaks.</summary>
internal enum Voice
{
    None,
    Polite,
    Casual,

    /// <summary>A child who writes no kanji yet.</summary>
    Kana,
}
