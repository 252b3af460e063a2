namespace Yorunami.Protocol;

/// <summary>How far a player is in the main tutorial: a flag for each stage that is still due, or <see cref="Finished"/>.</summary>
public static class TutorialSteps
{
    public const int Beginning = 511, Finished = 999;
}
