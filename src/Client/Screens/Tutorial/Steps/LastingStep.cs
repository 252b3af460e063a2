namespace Yorunami.Client;

/// <summary>A step that goes on after its event, for example with a scene, and calls <see cref="End"/> by itself.</summary>
public abstract class LastingStep(string eventStr = "") : TutorialEventTrigerItem(eventStr)
{
    public override void PreEnd() { }
}
