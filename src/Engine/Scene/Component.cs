namespace Yorunami.Engine;

/// <summary>Behaviour on a scene object. Override the hooks; the engine calls them.</summary>
public abstract class Component : EngineObject
{
    private bool enabled = true;
    private bool created, owesDisabledHook;

    public SceneObject Owner { get; internal set; } = null!;
    public Transform Transform => Owner.Transform;

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            RefreshRunning();
        }
    }

    /// <summary>Whether the component is enabled and its object active.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>The component's place in each step of a frame: lower numbers run first.</summary>
    protected internal virtual int Order => 0;

    /// <summary>The component's place in the order in which all components were first enabled; 0 until then.</summary>
    internal long FirstActivation { get; set; }

    internal long RunningSinceFrame { get; set; }

    internal bool AwaitsStart { get; set; }
    internal bool HasStarted { get; set; }

    /// <summary>Called once, inside the call that adds or copies the component, also on an inactive object.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Called once, in the first frame that begins with the component running.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnApplicationPaused(bool paused) { }

    protected virtual void OnDisabled() { }

    /// <summary>
    /// Called once, after the component was destroyed, alone or with its object. Destroyed objects, this component included,
    /// equal null here, but their fields can still be read.
    /// </summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Copies state from the original into this copy, beyond the public fields and properties.</summary>
    protected internal virtual void CopyStateFrom(Component original) { }

    public T? Get<T>() where T : class => Owner.Get<T>();

    /// <summary>The steps up to the first wait run at once.</summary>
    public Routine StartRoutine(IEnumerable<Wait> steps) => Owner.Host.Routines.Start(this, steps);

    public void StopRoutines() => Owner.Host.Routines.StopAllOf(this);

    /// <summary>Calls the action after the given scaled time, also while disabled or inactive.</summary>
    public void Delay(Action action, float seconds) => Owner.Host.DelayedCalls.Add(this, action, seconds);

    public void CancelDelayed(Action action) => Owner.Host.DelayedCalls.Cancel(this, action);

    public void CancelAllDelayed() => Owner.Host.DelayedCalls.Cancel(this, action: null);

    /// <summary>
    /// Removes this component alone. <see cref="OnDisabled"/> and <see cref="OnDestroyed"/> follow in the frame's removal phase.
    /// </summary>
    public void Destroy()
    {
        if (IsGone) return;
        Detach();
        Owner.Host.Steps.DeferLastHooks([this]);
    }

    /// <summary>
    /// Removes this component alone. <see cref="OnDisabled"/> and <see cref="OnDestroyed"/> run inside this call.
    /// </summary>
    public void DestroyNow()
    {
        if (IsGone) return;
        Detach();
        RunLastHooks();
    }

    public override string ToString() => $"{GetType().Name} on {Owner?.Path}";

    internal void Create()
    {
        if (created || IsGone) return;
        created = true;
        Call(Hook.Created);
    }

    internal void RefreshRunning()
    {
        var shouldRun = enabled && Owner.IsActive;
        if (!created || IsGone || IsRunning == shouldRun) return;

        IsRunning = shouldRun;
        if (IsRunning) Owner.Host.Steps.Activate(this);
        Call(IsRunning ? Hook.Enabled : Hook.Disabled);
    }

    internal void MarkGone()
    {
        IsGone = true;
        owesDisabledHook = IsRunning;
        IsRunning = false;
    }

    internal void RunLastHooks()
    {
        if (owesDisabledHook) Call(Hook.Disabled);
        if (created) Call(Hook.Destroyed);
        Owner.Host.Steps.NoteRemoval();
    }

    internal void Call(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Frame: OnFrame(); break;
                case Hook.FixedStep: OnFixedStep(); break;
                case Hook.LateFrame: OnLateFrame(); break;
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.Started: OnStarted(); break;
                case Hook.Paused or Hook.Resumed: OnApplicationPaused(hook == Hook.Paused); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, this);
        }
    }

    private void Detach()
    {
        Owner.Remove(this);
        MarkGone();
    }
}
