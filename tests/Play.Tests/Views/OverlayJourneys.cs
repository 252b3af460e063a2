/*
 * Plays the game and checks the layers above its screens by size, alpha and place on the screen.
 * For the cover from logo to home screen, Watched hangs a BareFrames component on the canvas, runs
 * the walk, and then demands that its list is empty. The component checks once a frame in a
 * routine of its own, so even a gap of a single frame in the middle of the walk is noted.
 */
namespace Yorunami.Play.Tests;

/// <summary>What lies over the screens: the loading screens, the wait ring, and message boxes.</summary>
public sealed class OverlayJourneys
{
    [Fact]
    public void FromTheLogoToTheHomeScreenSomethingAlwaysCoversTheWindow()
    {
        // Both plays share one installation, so the second can start with the player whom the
        // first has left there.
        using var installation = new Installation();
        installation.Play(game => Watched(game, () => game.StartAsNewPlayer()));
        installation.Play(game => Watched(game, game.StartAsReturningPlayer));
    }

    [Fact]
    public void TheWaitRingShowsOnlyAfterHalfASecond() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var ring = SceneConstant.waitPanle.circle.Get<AlphaGroup>()!;
        // The second round proves that Hide resets the ring: without that, it would still be
        // visible after 0.45 s.
        for (var request = 0; request < 2; request++)
        {
            SceneConstant.waitPanle.Show();
            // The panel blocks taps from the start, while its ring is still invisible.
            Assert.False(game.CanTap("StoryBtn"));
            game.Wait(0.45);
            Assert.Equal(0, ring.Alpha);
            // 0.45 + 0.4 = 0.85 s, which leaves the ring 0.35 s after the half second to fade in
            // fully.
            game.Wait(0.4);
            Assert.Equal(1, ring.Alpha);
            SceneConstant.waitPanle.Hide();
        }
    });

    [Fact]
    public void ABoxMakesRoomForWhatStandsBelowItsMessage() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var typed = "";
        var gift = new ItemInfo { id = 200711, type = 10, count = 1 };
        MessageBoxManage.ShowOneBtnGoodsPopup(LanguageManager.Get("huodelelaizideliwu", "ホクト"), gift);
        // This box waits until the first is answered. Both use the same MessageBox, so its message
        // is measured again below.
        MessageBoxManage.ShowInputePopup(LanguageManager.Get("shuruwenziqingxiaoyu30ge"), (_, input) => typed = input.inputMsg);

        var box = game.WaitFor<MessageBox>();
        game.Wait(0.4);
        // Y grows upwards, so the top edge of the item may at most touch the bottom edge of the
        // message.
        Assert.True(game.Find<NormalItemControl>()!.Transform.ScreenRect.Max.Y <= box.msgText.Transform.ScreenRect.Y);
        game.Tap("enterBtn");

        game.Type("inputeField", "こんばんは");
        Assert.True(box.inputeField.Transform.ScreenRect.Max.Y <= box.msgText.Transform.ScreenRect.Y);
        game.Tap("enterBtn");
        Assert.Equal("こんばんは", typed);
    });

    [Fact]
    public void AServiceThatHasEndedCanOnlyBeLeft() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        InstantiateController.Open<OutService>(PrefabPaths.OUT_SERVICE_PATH);
        game.Wait(1);
        game.Tap("btnAgree");
        game.Answer("yaojieshuma?");
        Assert.False(Device.IsPlaying);
    });

    // Demands that a picture covers the whole window in every frame of the walk.
    private static void Watched(Journey game, Action walk)
    {
        // The watch starts only with the logo, since frames before it would count as bare.
        game.WaitFor<LogoManager>();
        var watch = SceneConstant.canvas.Owner.Add<BareFrames>();
        walk();
        Assert.Empty(watch.Found);
    }

    // Notes the times of all frames in which no picture covers the whole window.
    private sealed class BareFrames : Component
    {
        public List<string> Found { get; } = [];

        protected override void OnStarted() => StartRoutine(Watch());

        private IEnumerable<Wait> Watch()
        {
            while (true)
            {
                // At the end of the frame, the walk and the views have made their changes. The
                // wait for the next frame then keeps one frame from being checked twice.
                yield return Wait.EndOfFrame;
                if (!Owner.GetAllInTree<Image>().Any(Covers)) Found.Add($"{Clock.RealTime:0.00} s");
                yield return Wait.NextFrame;
            }
        }

        private static bool Covers(Image image) =>
            image is { Enabled: true, Alpha: 1, RendererAlpha: 1, Transform.ScreenRect: { Width: >= 1136, Height: >= 640 } }
            && !IsFaded(image.Owner);

        /// <summary>
        /// Climbs to the root, because a group fades all that is below it: an opaque picture under
        /// a grandparent with alpha 0.5 doesn't cover.
        /// </summary>
        private static bool IsFaded(SceneObject? thing) =>
            thing != null && (thing.Get<AlphaGroup>() is { Alpha: < 1 } || IsFaded(thing.Parent));
    }
}
