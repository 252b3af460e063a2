using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>What one client made of a match.</summary>
public sealed class SeenMatch
{
    /// <summary>Every unit's HP and buffs, after each action. A townsperson tells none.</summary>
    public List<string> States { get; } = [];

    /// <summary>Every unit's HP at the end.</summary>
    public string? End { get; set; }

    public int Commands { get; private set; }

    /// <summary>Of those, how many were for a single unit of somebody else.</summary>
    public int Hosted { get; private set; }

    /// <summary>How many it was told had left.</summary>
    public int Escapes { get; set; }

    public List<string> Errors { get; } = [];

    public bool? IsWon { get; set; }

    public void CountCommand(string command, int sender)
    {
        var head = CommandHead.Read(command)!;
        Commands++;
        Hosted += head.Attacker.Count == 1 && head.PlayerId != sender ? 1 : 0;
    }
}
