namespace Yorunami.Client;

/// <summary>The mode that the HUD is laid out for.</summary>
public enum BattleModel
{
    Quest = 1,
    PVP = 2,
    Arena = 3,
    TutorialUser = 4,
    RaidBoss = 5,
}
