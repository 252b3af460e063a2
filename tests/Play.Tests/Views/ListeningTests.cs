namespace Yorunami.Play.Tests;

/// <summary>A view hears events only while it is open.</summary>
public sealed class ListeningTests
{
    private const string Template = "Kit/Paper", News = "news";

    [Fact]
    public void AViewListensOnceWhileItIsOpenHoweverOftenItIsReused() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var view = InstantiateController.Open<Listener>(Template)!;
        for (var opening = 1; opening <= 3; opening++)
        {
            game.Wait(0.1);
            Assert.Equal((opening, "awake start opening"), (view.Openings, view.Hear()));
            view.Hide();
            Assert.Equal("awake start opening", view.Hear());

            view.Close();
            Assert.Equal("", view.Hear());
            Assert.Same(view, InstantiateController.Open<Listener>(Template));
        }

        ViewController.GetInstance().Clear();
        Assert.Equal("", view.Hear());

        view = InstantiateController.Open<Listener>(Template)!;
        view.Owner.DestroyNow();
        Assert.Equal("", view.Hear());
    });

    [Fact]
    public void ClosingAClosedPageDoesNothing() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        game.WaitUntil(() => !SceneConstant.changePageLoading.Owner.IsActive);
        var page = Sheet.Make(hidesParent: true);
        page.Open();
        game.WaitUntil(() => page.Owner.IsActive && !SceneConstant.changePageLoading.Owner.IsActive);
        page.Close();
        var closings = 0;
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.HIDE_TIPS, _ => closings++);

        page.Close();

        // A second request would have changed the page at once, before the curtain hides that.
        Assert.Equal((0, true), (closings, page.Owner.IsActive));
        game.WaitUntil(() => page == null);
    });

    // A view that begins to listen to one event as it awakes, one as it starts, and one at each opening.
    private sealed class Listener : GameView
    {
        private readonly List<string> heard = [];

        public int Openings { get; private set; }

        /// <summary>Posts the three events, and returns what the view has heard of them, such as "awake start".</summary>
        public string Hear()
        {
            heard.Clear();
            EngineEventManager.Post(News);
            GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear);
            GlobalEvent.inst.Dispatch(GlobalEventType.OnJoinGuild);
            return string.Join(' ', heard);
        }

        protected override void OnAwake()
        {
            Listen(News, () => heard.Add("awake"));
            base.OnAwake();
        }

        protected override void OnStart() => Listen(GlobalEventType.FirstClear, () => heard.Add("start"));

        protected override void OnOpening()
        {
            Openings++;
            Listen(GlobalEventType.OnJoinGuild, () => heard.Add("opening"));
        }
    }
}
