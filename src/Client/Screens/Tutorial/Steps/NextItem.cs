namespace Yorunami.Client;

/// <summary>A step that only hands over to the next.</summary>
public sealed class NextItem : TutorialLogicItemBase
{
    public override void StartStep() => End();
}
