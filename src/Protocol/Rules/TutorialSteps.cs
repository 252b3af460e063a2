namespace Yorunami.Protocol;

/// <summary>
/// Special values of a player's step in the main tutorial. Any other step is made of the flags of the stages that are still due.
/// </summary>
public static class TutorialSteps
{
    // At the beginning all flags are set, also some that no stage has.
    public const int Beginning = 511, Finished = 999;
}
