/*
 * Opens screens and guide windows and checks when the pages appear, how they turn and what is
 * remembered of them. Inst.guideStep holds one bit for a page that was seen, so setting it to zero
 * makes the device forget, while the server keeps a record of its own. Inst.view is the guide now
 * in front, and most checks read it after a wait that lets the window open or close. The table of
 * screens also serves FirstEveningJourneys, which taps its ways in random order.
 */
using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Play.Tests;

/// <summary>The pages by which a screen explains itself when it is opened for the first time.</summary>
public sealed class GuidePageJourneys
{
    /// <summary>The controls that lead from home to each screen that explains itself.</summary>
    internal static readonly (GuidePageType Page, string Way)[] Screens =
    [
        (GuidePageType.awake, "UnitBtn UnitJX"), (GuidePageType.evolution, "UnitBtn UnitJH"),
        (GuidePageType.disc, "UnitBtn UnitylBtn"), (GuidePageType.shop, "ShopBtn"), (GuidePageType.friend, "FriendBtn"),
        (GuidePageType.music, "MenuBtn nowPlaying MessageBox/enterBtn"), (GuidePageType.guild, "side/guildBtn"),
    ];

    [Theory]
    [InlineData(GuidePageType.awake, "lessonAwakening")]
    [InlineData(GuidePageType.evolution, "lessonEvolution")]
    [InlineData(GuidePageType.disc, "lessonDiscs")]
    [InlineData(GuidePageType.shop, "lessonShop")]
    [InlineData(GuidePageType.friend, "lessonFriends")]
    [InlineData(GuidePageType.music, "lessonMusic")]
    [InlineData(GuidePageType.guild, "lessonGuild")]
    public void AScreenExplainsItselfAtItsFirstOpeningOnly(GuidePageType page, string titleKey) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        Inst.guideStep = 0;
        Open();
        Assert.True(game.Shows(LanguageManager.Get(titleKey)));

        // Esc takes the pages, and leaves the screen beneath them.
        var screens = game.All<GameView>().ToList();
        game.PressBack();
        game.Wait(2);
        Assert.Null(Inst.view);
        // The lists are compared in order, so a screen that closed, opened or changed its place
        // along with the pages would show.
        Assert.Equal(screens, game.All<GameView>());

        // On another device, which remembers nothing, the screen doesn't explain itself again either.
        Inst.guideStep = 0;
        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        Open();
        Assert.Null(Inst.view);

        void Open()
        {
            // A way is a list of controls parted by spaces, so a control with a space in its name
            // can't stand in it. "UnitBtn UnitJX" taps UnitBtn and then UnitJX. Single throws if a
            // page is listed twice or not at all.
            foreach (var control in Screens.Single(screen => screen.Page == page).Way.Split(' ')) game.Tap(control);
            game.Wait(4);
        }
    });

    // The new player has the id of the earlier one, because the server has begun anew.
    [Fact]
    public void TheNextPlayerOfADeviceGetsThePagesToo()
    {
        using var server = new TestServer();
        using var another = new TestServer();
        using var installation = new Installation(server);
        var earlier = 0;
        installation.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial);
            earlier = DataManage.Player.playerId;
            // A value far from zero, so that progress carried over to the next player would be
            // noticed below.
            Inst.curFriendLyStepInt = int.MaxValue;
        });
        // The installation stays the same and only the server changes, so the device still holds
        // the earlier player's data when it meets a server that doesn't know the account.
        installation.Server = another;
        installation.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            game.Tap("btnStory");
            game.Answer(ApiInfoCode.UnknownAccount);
            game.StartAsNewPlayer();
            // Both ids are equal, so the id alone can't tell the device that the player has
            // changed; the progress must be back at 0 nevertheless.
            Assert.Equal((earlier, 0), (DataManage.Player.playerId, Inst.curFriendLyStepInt));
            game.Tap("FriendBtn");
            game.WaitForControl("TutorialGuide/ok");
        });
    }

    [Fact]
    public void ArrowsAndDragsTurnOnePageAtATime() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var window = Inst.ShowGuideView();
        var closed = 0;
        window.Init([.. MasterDataManage.All<MMainTutorialStep>().Take(3)], () => closed++);
        game.Wait(1.2);
        AssertAt(0);
        // There is no page before the first, so this drag changes nothing.
        Drag(80, 0);
        // The control named left turns to the next page, here from 0 to 1, and the one named right
        // turns back. The fields are named the other way round: leftBtn shows when there is an
        // earlier page, RightBtn when there is a later one.
        game.Tap("TutorialGuide/left");
        AssertAt(1);
        // A drag must exceed 50 pixels to turn the page: -50 stays on page 1, -51 goes on to page
        // 2. However long it is, it turns one page at most, and -400 on the last page turns none.
        Drag(-50, 1);
        Drag(-51, 2);
        Drag(-400, 2);
        Drag(51, 1);
        game.Tap("TutorialGuide/right");
        AssertAt(0);

        // The second tap falls on a window that is already closing and must not run the callback
        // again, so closed stays at 1.
        game.Tap("TutorialGuide/ok", times: 2);
        game.Wait(1.5);
        Assert.Equal((1, false), (closed, window.Owner.ActiveSelf));
        // The window was given its pages and callback directly, and closing it leaves Inst.view
        // set. After DoGuide, as in the next test, view becomes null.
        Assert.NotNull(Inst.view);

        void Drag(float pixels, int page)
        {
            game.Drag("TutorialGuide/rect", new Vector2(pixels, 0));
            AssertAt(page);
        }

        void AssertAt(int page)
        {
            game.Wait(0.5);
            Assert.Equal(page, window.index);
            Assert.Equal((page > 0, page < 2), (window.leftBtn.Owner.ActiveSelf, window.RightBtn.Owner.ActiveSelf));
            Assert.Equal(Screen.Size.X / 2, window.pageGrid.Owner.Children[page].Transform.ScreenRect.Centre.X, 0.5f);
            var dots = game.All<TutorialGuideView.MPoint>();
            Assert.Equal([page == 0, page == 1, page == 2], dots.Select(dot => dot.onGo.ActiveSelf));
        }
    });

    [Fact]
    public void PagesWaitForARunningGuideUnlessTheyAreForced() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        Inst.guideStep = 0;
        // Stands for a guide that is under way. An unforced page then neither shows nor counts as
        // seen, so it can still come later.
        Inst.curLogic = new TutorialDiscLogic();
        Inst.DoGuide(GuidePageType.music, fonce: false);
        Assert.Equal((null, false), (Inst.view, Inst.IsGuide(GuidePageType.music)));

        Inst.DoGuide(GuidePageType.music, fonce: true);
        game.Wait(2);
        // This guide has a single page, so there are no dots and no arrow onwards.
        Assert.Empty(game.All<TutorialGuideView.MPoint>());
        Assert.False(Inst.guideView!.RightBtn.Owner.ActiveSelf);

        var gone = new List<object?>();
        GlobalEvent.inst.AddEvent(GlobalEventType.OnMonoDisable, sent => gone.Add(sent[0]));
        game.Press(Key.Enter);
        game.WaitUntil(() => Inst.view is null);
        Assert.IsType<TutorialGuideView>(Assert.Single(gone));
        // The value was 0 before, so equality proves that the bit of this page was set and no
        // other.
        Assert.Equal(1 << (int)GuidePageType.music, Inst.guideStep);
    });

    [Theory]
    [InlineData(TutorialGuideStep.UnitJinhua, 1)]
    [InlineData(TutorialGuideStep.Team, 2)]
    [InlineData(TutorialGuideStep.UnitDisc, 3)]
    public void APictureSequenceGoesOnByTapsAndRecordsItsFirstId(TutorialGuideStep sequence, int pictures) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var guide = TutorialGuideImage.PutOn(SceneConstant.UIContainer)!;
        guide.SetTutorialInfo((int)sequence);
        for (var picture = 0; picture < pictures; picture++)
        {
            // Each picture takes two clicks: after the first it is fully visible and can be
            // clicked, and the second leads on.
            guide.button.Clicked.Invoke();
            game.Wait(0.3);
            Assert.Equal((1, true), (guide.fader.Alpha, guide.canClick));
            guide.button.Clicked.Invoke();
            game.Wait(0.3);
        }

        Assert.Equal(0.1f, guide.fader.Alpha, 0.001f);
        // The pictures have consecutive ids, so a sequence of three ends at its first id plus 2.
        // The server nevertheless records just the first id, between commas.
        Assert.Equal(((int)sequence + pictures - 1, 1), (guide.stepId, guide.guideStepValue));
        Assert.Equal(
            $",{(int)sequence},",
            game.Server.Read(game.Account.PlayerId, player => player.State<Server.TutorialProgress>().SeenPages));
    });
}
