namespace Yorunami.Engine;

/// <summary>What ends between two letters. The later in this list, the better a line ends there.</summary>
internal enum Gap : byte
{
    /// <summary>Inside a Latin word or a number, or where typesetting forbids a break.</summary>
    None,
    Character,

    /// <summary>Between the nouns of a compound, or before a helping verb.</summary>
    Word,

    /// <summary>A word with its particles and endings.</summary>
    Phrase,
    Clause,
    Sentence,
}
