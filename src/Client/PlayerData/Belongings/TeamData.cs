namespace Yorunami.Client;

/// <summary>The head of a saved team.</summary>
public sealed record TeamData
{
    public const int Unsaved = -1;
    public const int Quest = 1, Pvp = 2, Arena = 3;

    public int teamId { get; set; } = Unsaved;
    public int playerId { get; set; }
    public int leaderUnitId { get; set; }

    /// <summary>The team's page among the teams of its type.</summary>
    public int number { get; set; }

    public int type { get; set; }
    public int isDefault { get; set; }

    /// <summary>The chosen union skills, as "1203#5001,5002|1310#5003,5004|".</summary>
    public string unionSkill { get; set; } = "";
}
