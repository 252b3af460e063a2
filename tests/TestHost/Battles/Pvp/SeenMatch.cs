namespace Yorunami.TestHost;

/// <summary>What one client made of a match.</summary>
public sealed class SeenMatch
{
    /// <summary>Every unit's HP and buffs, after each action. A townsperson tells none.</summary>
    public List<string> States { get; } = [];

    /// <summary>Every unit's HP at the end.</summary>
    public string? End { get; set; }

    public int Commands { get; set; }

    /// <summary>How many it was told had left.</summary>
    public int Escapes { get; set; }

    public List<string> Errors { get; } = [];

    public bool? IsWon { get; set; }
}
