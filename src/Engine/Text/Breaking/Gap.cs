namespace Yorunami.Engine;

/// <summary>The kind of gap between two letters. The later in this list, the better a line ends there.</summary>
internal enum Gap : byte
{
    /// <summary>No line may end here: inside a Latin word or a number, or where typesetting forbids it.</summary>
    None,

    /// <summary>Inside a Japanese word.</summary>
    Character,

    /// <summary>Between the nouns of a compound, or before a helping verb.</summary>
    Word,

    /// <summary>Between two phrases. A phrase is a word with its particles and endings.</summary>
    Phrase,
    Clause,
    Sentence,
}
