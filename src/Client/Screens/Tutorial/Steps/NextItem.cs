namespace Yorunami.Client;

/// <summary>A step that does nothing but start the next one.</summary>
public sealed class NextItem : TutorialLogicItemBase
{
    public override void StartStep() => End();
}
