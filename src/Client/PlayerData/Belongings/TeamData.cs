namespace Yorunami.Client;

/// <summary>A saved team, without its units.</summary>
public sealed record TeamData
{
    /// <summary>The id of a team that the server doesn't know yet.</summary>
    public const int Unsaved = -1;

    /// <summary>The values of <see cref="type"/>: what the team fights in.</summary>
    public const int Quest = 1, Pvp = 2, Arena = 3;

    public int teamId { get; set; } = Unsaved;
    public int playerId { get; set; }
    public int leaderUnitId { get; set; }

    /// <summary>The team's place among those of its type, from 0.</summary>
    public int number { get; set; }

    public int type { get; set; }

    /// <summary>1 if this was the current team of its type when the teams were saved, and 0 if not.</summary>
    public int isDefault { get; set; }

    /// <summary>
    /// The chosen union skills, each with the ids of its units, as "1203#5001,5002|1310#5003,5004|".
    /// </summary>
    public string unionSkill { get; set; } = "";
}
