namespace Yorunami.Client;

/// <summary>
/// The guides that <see cref="TutorialGuideImage"/> can show. Each value is the id of the guide's first picture.
/// </summary>
public enum TutorialGuideStep
{
    Team = 1,
    UnitQianghua = 3,
    UnitJinhua = 4,
    UnitJuexing = 5,
    UnitDisc = 6,
    Friend = 9,
    Mission = 11,
    DiscountShop = 12,
    Guild = 13,
    BattleMode = 15,
    ArenaStandby = 16,
    PVP2v2Standby = 18,
}
