using System.Reflection;
using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>Runs the start, the steps of each frame and the removal of all components, in their order.</summary>
internal sealed class ComponentSteps(FrameClock clock)
{
    private static readonly Comparer<Component> RunOrder = Comparer<Component>.Create(
        (a, b) => (a.Order, a.FirstActivation).CompareTo((b.Order, b.FirstActivation)));

    private readonly StepList fixedSteps = new(Hook.FixedStep), frames = new(Hook.Frame), lateFrames = new(Hook.LateFrame);
    private readonly Queue<Component> destroyed = new();
    private List<Component> unstarted = [], starting = [];
    private long activations;
    private bool anyRemoved;

    public void Activate(Component component)
    {
        if (component.FirstActivation == 0) component.FirstActivation = ++activations;
        component.RunningSinceFrame = clock.FrameCount;
        if (!component.HasStarted) AwaitStart(component);
    }

    public void RunStarts()
    {
        if (unstarted.Count == 0) return;

        // While these components start, others may be enabled. They are added to the other list, and wait for the next frame.
        (starting, unstarted) = (unstarted, starting);
        starting.Sort(RunOrder);
        foreach (var component in starting)
        {
            component.AwaitsStart = false;
            if (!component.IsRunning) continue;

            // What is enabled in a frame starts in the next one, even if it was enabled before this step.
            var wasEnabledInThisFrame = component.RunningSinceFrame == clock.FrameCount;
            if (wasEnabledInThisFrame) AwaitStart(component);
            else Start(component);
        }
        starting.Clear();
    }

    public void RunFixedStep() => fixedSteps.Run();

    public void RunFrame() => frames.Run();

    public void RunLateFrame() => lateFrames.Run();

    /// <summary>
    /// Lets <c>OnDisabled</c> and <c>OnDestroyed</c> of destroyed components run only in the frame's removal phase.
    /// </summary>
    public void DeferLastHooks(IEnumerable<Component> components)
    {
        foreach (var component in components) destroyed.Enqueue(component);
    }

    public void NoteRemoval() => anyRemoved = true;

    public void RunRemoval()
    {
        while (destroyed.TryDequeue(out var component)) component.RunLastHooks();
        if (!anyRemoved) return;
        anyRemoved = false;
        fixedSteps.DropDestroyed();
        frames.DropDestroyed();
        lateFrames.DropDestroyed();
    }

    private void AwaitStart(Component component)
    {
        if (!component.AwaitsStart) unstarted.Add(component);
        component.AwaitsStart = true;
    }

    private void Start(Component component)
    {
        component.HasStarted = true;
        fixedSteps.AddIfOverridden(component);
        frames.AddIfOverridden(component);
        lateFrames.AddIfOverridden(component);
        component.Call(Hook.Started);
    }

    // The components that override the method of one step, such as OnFrame. All others cost nothing in it.
    private sealed class StepList(Hook hook)
    {
        private readonly List<Component> members = [];
        private readonly Dictionary<Type, bool> overrides = [];

        public void AddIfOverridden(Component component)
        {
            if (!Overrides(component.GetType())) return;

            // The component isn't in the list yet. So the search returns the complement of the index at which it belongs.
            members.Insert(~members.BinarySearch(component, RunOrder), component);
        }

        public void Run()
        {
            // A span is faster than the list. It can be used since members are added and dropped only between the steps.
            foreach (var component in CollectionsMarshal.AsSpan(members))
                if (component.IsRunning) component.Call(hook);
        }

        public void DropDestroyed() => members.RemoveAll(component => component.IsGone);

        private bool Overrides(Type type)
        {
            if (overrides.TryGetValue(type, out var known)) return known;
            var method = type.GetMethod("On" + hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, []);
            var isOverridden = method!.DeclaringType != typeof(Component);
            overrides[type] = isOverridden;
            return isOverridden;
        }
    }
}
