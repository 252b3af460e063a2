namespace Yorunami.Client;

/// <summary>Enables and disables the animator of its object together with itself, and posts the events of its clips.</summary>
[Unused("No template has clips that raise events")]
public class GameAnimator : Component
{
    public AnimatorBase? animator { get; private set; }

    /// <summary>The clips call this by name.</summary>
    public void Finish(string name) => EngineEventManager.Post(name);

    protected override void OnCreated() => animator = Get<AnimatorBase>();

    protected override void OnEnabled() => animator?.Enabled = Enabled;

    protected override void OnDisabled() => animator?.Enabled = Enabled;
}
