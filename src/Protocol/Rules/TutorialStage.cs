namespace Yorunami.Protocol;

/// <summary>The stages of the main tutorial. A player's step has the flags of those that are still due.</summary>
public enum TutorialStage
{
    FirstBattle = 2,
    Team = 4,
    Enhancement = 8,
    Disc = 16,
    SecondBattle = 32,
    Mission = 64,
    Gacha = 128,
}
