using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>What one client has seen and sent during a PVP match.</summary>
public sealed class SeenMatch
{
    /// <summary>The HP and buffs of all units after each action. A townsperson's client doesn't report them.</summary>
    public List<string> States { get; } = [];

    /// <summary>The HP of all units at the end of the match, or null until then.</summary>
    public string? End { get; set; }

    public int Commands { get; private set; }

    /// <summary>How many of this client's commands were for a single unit of another player.</summary>
    public int Hosted { get; private set; }

    /// <summary>How many times the server has told this client that a player has left.</summary>
    public int Escapes { get; set; }

    public List<string> Errors { get; } = [];

    /// <summary>Whether this client has won, or null until the match is over. A draw is false.</summary>
    public bool? IsWon { get; set; }

    public void CountCommand(string command, int sender)
    {
        var head = CommandHead.Read(command)!;
        Commands++;
        if (head.Attacker.Count == 1 && head.PlayerId != sender) Hosted++;
    }
}
