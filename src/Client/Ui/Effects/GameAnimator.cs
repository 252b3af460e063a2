namespace Yorunami.Client;

/// <summary>Switches its object's animator with itself, and passes clip events on to the event bus.</summary>
[Unused("No template has clips that raise events")]
public class GameAnimator : Component
{
    public AnimatorBase? animator { get; private set; }

    /// <summary>Called by clips.</summary>
    public void Finish(string name) => EngineEventManager.Post(name);

    protected override void OnCreated() => animator = Get<AnimatorBase>();

    protected override void OnEnabled() => animator?.Enabled = Enabled;

    protected override void OnDisabled() => animator?.Enabled = Enabled;
}
