namespace Yorunami.Client;

/// <summary>The moments of an action at which effects appear and disappear.</summary>
public enum EBattleUnitState
{
    UNKNOWN = 0,
    BATTLE_ROUND_START = 1,
    MOVE_OUT_START = 2,
    MOVE_OUT_END = 3,
    ATTACK_ANIMATION_START = 4,
    ATTACK_ANIMATION_SEND_EFFECT = 5,
    ATTACK_ANIMATION_END = 6,
    EFFECT_BOMB = 7,
    MOVE_BACK_START = 8,
    MOVE_BACK_END = 9,
    BATTLE_ROUND_END = 10,
}
