namespace Yorunami.Client;

/// <summary>The names of the animations that every figure has.</summary>
public static class FigureStates
{
    public const string Rest = "Rest", Idle = "Idle", Run = "Run", Attack = "Attack", Magic = "Magic", Skill = "Skill";
    public const string Hit = "Hit", Defend = "Defend", Dizzy = "Dizzy", Sleep = "Sleep", Die = "Die", Revive = "Revive";
    public const string Win = "Win", Win2 = "Win2", Sad = "Sad";
}
