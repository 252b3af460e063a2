/*
 * Checks in which order and in which frame the engine calls the hooks of components, and how
 * scenes, copies and signals behave around them. Probe and its kin write each hook to a diary, the
 * test moves time on with Host.Step, and Saw compares the entries and empties the list. The nested
 * components reach the diary through a static field, which the constructor points at the list of
 * the current test. That works because xUnit makes a new instance for each test and runs the tests
 * of one class one after another.
 */
namespace Yorunami.Engine.Tests;

public sealed class LifeCycleTests : HostTest
{
    private static List<string> diary = [];

    /// <summary>
    /// Saw and Clear empty the list but never replace it, so both names stay bound to the same list
    /// for the whole test.
    /// </summary>
    public LifeCycleTests() => diary = Diary;

    [Fact]
    public void ACopyIsCreatedWithTheOldValueAndStartsNextFrameWithTheNew()
    {
        var original = new SceneObject("original");
        original.SetActive(false);
        original.Add<Probe>().Label = "old";
        Diary.Clear();
        // Posting the work makes the copy inside a frame, which is what puts off its start to the
        // next one.
        Host.Post(() =>
        {
            var copy = original.Copy();
            copy.Get<Probe>()!.Label = "new";
            copy.SetActive(true);
        });

        Host.Step();
        // "old created" shows that the hook ran before the label was changed, although the
        // original was inactive. Enabling waits for SetActive and therefore sees "new".
        Saw("old created", "new enabled");
        Host.Step();
        Saw("new started", "new frame", "new late");
    }

    [Fact]
    public void ACreatedHookThatHidesItsObjectPutsOffEnablingAndStart()
    {
        var draft = SceneObject.Draft("view");
        // A draft runs no hooks until Wake, which leaves time to set fields that OnCreated reads.
        draft.Add<Probe>().HidesItself = true;
        draft.Wake();
        Host.Step();
        Saw("a created");

        draft.SetActive(true);
        // Enabling happens inside SetActive, before any step, and only the start waits for the
        // frame.
        Saw("a enabled");
        Host.Step();
        Saw("a started", "a frame", "a late");
    }

    [Fact]
    public void ShownAndHiddenWithinAFrameDoesNotStart()
    {
        var probe = new SceneObject("x").Add<Probe>();
        probe.Owner.SetActive(false);
        Host.StepFrames(2);
        // The first three hooks run inside Add and SetActive, so two further frames add nothing.
        Saw("a created", "a enabled", "a disabled");
    }

    [Fact]
    public void ADestroyedComponentIsGoneAtOnceAndGetsItsHooksAfterTheLateSteps()
    {
        var owner = new SceneObject("x");
        var old = owner.Add<Probe>();
        var other = new SceneObject("y").Add<Probe>();
        other.Label = "b";
        // This step gets both starts out of the way, so that the diary later holds only what
        // follows the destruction.
        Host.Step();
        Diary.Clear();

        old.Destroy();
        // The variable still holds its reference. The comparison with null is the engine's own and
        // is true for a destroyed component.
        Assert.True(old == null);
        Assert.Null(owner.Get<Probe>());
        Host.Step(0.001);
        // The destroyed component gets no more frames, yet its last two hooks wait until the other
        // component has had its late step.
        Saw("b frame", "b late", "a disabled", "a destroyed");
        Assert.Same(owner.Add<Probe>(), owner.Get<Probe>());
    }

    [Fact]
    public void ChildrenCanBeDestroyedAtOnceInsideALoopOverThem()
    {
        var parent = new SceneObject("parent");
        for (var i = 0; i < 5; i++) new SceneObject("child", parent).Add<Probe>();
        // Each pass removes a child from the list being walked, so Children must bear changes
        // during a loop, or children would be skipped or the loop would throw.
        foreach (var child in parent.Children) child.DestroyNow();

        Assert.Equal(5, Diary.Count(entry => entry == "a destroyed"));
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void AThrowingStepIsLoggedWithItsPathAndStopsNobodyElse()
    {
        // The thrower is made first, so the probe's frame entry shows that the exception did not
        // end the round.
        new SceneObject("bad", new SceneObject("root")).Add<Thrower>();
        new SceneObject("good").Add<Probe>();
        Host.Step();

        Assert.Contains("root/bad", Assert.Single(Host.Errors).Text);
        Assert.Contains("a frame", Diary);
    }

    [Fact]
    public void LowerOrderNumbersRunFirstWhateverCameFirst()
    {
        new SceneObject("x").Add<Probe>();
        Host.Step();
        new SceneObject("y").Add<EarlyProbe>().Label = "early";
        Diary.Clear();
        Host.Step(0.001);
        // The order holds within each phase, not across them: both frame hooks run before either
        // late hook. The later object is first because its Order is -1.
        Saw("early started", "early frame", "a frame", "early late", "a late");
    }

    [Fact]
    public void AHeldSceneSwitchesAtTheEndOfTheFrameThatAllowsIt()
    {
        var keeper = new SceneObject("kept").Add<Idle>();
        // Without Keep the object would go with the scene that is replaced, and its routine with
        // it.
        keeper.Owner.Keep();
        Scenes.Register(1, () => new SceneObject("first"));
        Scenes.Register(2, () => new SceneObject("second").Add<Probe>());
        Scenes.Load(1);
        Host.Step();
        var load = Scenes.LoadHeld(2);
        keeper.StartRoutine(AwaitLoad());
        Host.StepFrames(5);
        // A held load stops at 0.9 however many frames pass, and the diary shows later that
        // nothing of the scene was created by then.
        Assert.Equal(0.9f, load.Progress);

        load.AllowActivation = true;
        Host.Step();
        // The routine goes on after the new objects are enabled but in the same frame, while the
        // probe's start is still to come.
        Saw("a created", "a enabled", "loaded");
        Assert.Equal(["kept", "second"], Scenes.Roots.Select(root => root.Name));

        IEnumerable<Wait> AwaitLoad()
        {
            yield return Wait.For(load);
            Diary.Add("loaded");
        }
    }

    [Fact]
    public void RootsMadeAfterAnUnloadJoinTheNextScene()
    {
        Scenes.Register(1, () => new SceneObject("scene"));
        Scenes.Load(1);
        Host.Step();
        Scenes.Unload();
        // This root is made between two scenes and belongs to none that is being replaced, so the
        // second Load leaves it in place.
        _ = new SceneObject("early");
        Host.Step();
        Assert.Equal(["early"], Scenes.Roots.Select(root => root.Name));
        Scenes.Load(1);
        Host.Step();
        Assert.Equal(["early", "scene"], Scenes.Roots.Select(root => root.Name));
    }

    [Fact]
    public void ACopyPointsIntoItselfAndKeepsOnlyBoundHandlers()
    {
        var outside = new SceneObject("outside");
        var original = new SceneObject("root").Add<Holder>();
        // One entry lies inside the tree that is copied and one outside, so the copy must redirect
        // the first and keep the second.
        original.Things = [new SceneObject("inner", original.Owner), outside];
        // A bound handler names its target and method, so the copy can aim it at its own Holder. A
        // plain delegate, added next, is not carried over.
        original.Rung.Bind(original, typeof(Holder).GetMethod(nameof(Holder.Count))!);
        original.Rung.Add(Note("listener"));

        var copy = original.Owner.Copy().Get<Holder>()!;
        copy.Rung.Invoke();

        Assert.Equal([copy.Owner.Find("inner")!, outside], copy.Things);
        // Only the copy's counter moves, so its signal neither calls nor shares the original's
        // handler.
        Assert.Equal((0, 1), (original.Rings, copy.Rings));
        Saw();
    }

    [Fact]
    public void AListenerThatReplacesItselfCountsFromTheNextDispatch()
    {
        var signal = new Signal();
        signal.Add(() =>
        {
            // The list changes while it is being called, so the new listener has to wait for the
            // second Invoke and then runs just once.
            signal.RemoveAll();
            signal.Add(Note("new"));
        });
        signal.Invoke();
        Saw();
        signal.Invoke();
        Saw("new");
    }

    [Fact]
    public void AChangeToADestroyedObjectIsReportedWhileTheProgramRuns()
    {
        SceneObject dialog = new("dialog"), panel = new("panel");
        panel.Add<Holder>().Things.Add(dialog);
        dialog.DestroyNow();
        panel.SetActive(false);
        // Showing the panel again lets OnDisabled run a second time when the host ends.
        panel.SetActive(true);
        Assert.Single(Host.Log);

        Host.Dispose();

        // The same call on the destroyed dialog adds no entry during shutdown, when the order of
        // destruction can leave such references behind.
        Assert.Single(Host.Log);
    }

    /// <summary>
    /// Lets one host work while another ends, as happens when a client hangs up and its server runs in the same process.
    /// </summary>
    [Fact]
    public void WhileAHostEndsAnotherMayWorkInBetween()
    {
        var last = new SceneObject("x").Add<LastCall>();
        using (Engine.Host.Interlude()) last.Other = new HeadlessHost();

        // OnDestroyed of LastCall steps the other host in the middle of this call, so afterwards
        // the engine must return to the host that is ending. That one has taken no step, hence the
        // time 0.
        Host.Dispose();

        Saw("ended at 0");
        last.Other.Dispose();
    }

    private class Probe : Component
    {
        public string Label = "a";
        public bool HidesItself;

        protected override void OnCreated()
        {
            diary.Add($"{Label} created");
            if (HidesItself) Owner.SetActive(false);
        }

        protected override void OnEnabled() => diary.Add($"{Label} enabled");
        protected override void OnStarted() => diary.Add($"{Label} started");
        protected override void OnFrame() => diary.Add($"{Label} frame");
        protected override void OnLateFrame() => diary.Add($"{Label} late");
        protected override void OnDisabled() => diary.Add($"{Label} disabled");
        protected override void OnDestroyed() => diary.Add($"{Label} destroyed");
    }

    private sealed class EarlyProbe : Probe
    {
        protected internal override int Order => -1;
    }

    private sealed class Idle : Component;

    private sealed class Thrower : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException();
    }

    private sealed class LastCall : Component
    {
        public HeadlessHost Other = null!;

        protected override void OnDestroyed()
        {
            Other.Step();
            diary.Add($"ended at {Clock.RealTime}");
        }
    }

    private sealed class Holder : Component
    {
        public readonly Signal Rung = new();
        public List<SceneObject> Things = [];
        public int Rings;

        public void Count() => Rings++;

        /// <summary>
        /// Reaching into other objects here is what touches a destroyed one in the test of reported
        /// changes.
        /// </summary>
        protected override void OnDisabled() => Things.ForEach(thing => thing.SetActive(false));
    }
}
