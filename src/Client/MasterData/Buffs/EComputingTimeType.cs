namespace Yorunami.Client;

/// <summary>The moment at which a one-shot buff acts.</summary>
public enum EComputingTimeType
{
    SkillComplete = 0,
    AP_Max = 1,
    Attack_Start = 2,
    Attack_Hit = 3,
    Attack_End = 4,
    Battle_Before = 5,
    Get_Hurt = 6,
    Battle_After = 7,
}
