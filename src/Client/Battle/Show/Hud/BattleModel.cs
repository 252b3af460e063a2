namespace Yorunami.Client;

/// <summary>The battle modes for which the HUD has different layouts.</summary>
public enum BattleModel
{
    Quest = 1,
    PVP = 2,
    Arena = 3,
    TutorialUser = 4,
    RaidBoss = 5,
}
