namespace Yorunami.TestHost;

/// <summary>What one client made of a match.</summary>
public sealed class PvpRecord
{
    /// <summary>Every unit's HP and buffs, after each action and at the end.</summary>
    public List<string> States { get; } = [];

    /// <summary>The commands that it sent.</summary>
    public List<string> Commands { get; } = [];

    public List<string> Errors { get; } = [];

    public bool? IsWon { get; set; }
}
