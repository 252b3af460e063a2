namespace Yorunami.Client;

/// <summary>The screen that opens above the home screen when the player returns there, for example from a battle.</summary>
public enum UIShowType
{
    MyPage = 0,
    Quest = 1,
    SpecialQuest = 2,
    SpecialMap = 3,
    Gacha = 4,
    Disc = 5,
    Unit = 6,
    UnitBeforeBattleTeam = 7,
    Arena = 8,
    BattleMode = 9,
    PVP2V2 = 10,
    UnitCompose = 11,
    RaidGuild = 12,
    RaidMyPage = 13,
    RaidWorldMap = 14,
    PVP1V1 = 20,
}
