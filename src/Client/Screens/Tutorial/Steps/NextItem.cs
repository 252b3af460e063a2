/*
 * Ends the step the moment it starts, waiting for nothing.
 */
namespace Yorunami.Client;

public sealed class NextItem : TutorialLogicItemBase
{
    public override void StartStep() => End();
}
