/*
 * Opens the settings and the help and checks that every change there reaches the place where it
 * counts: the stored preferences, the desktop's notices, the sound and the web pages. Tests start
 * at a prepared stop or go from home through OpenOptions. What leaves the game, such as notices
 * and opened links, is read back from the host's log, through Notices and LastNotification or
 * directly. Several tests set values or call the controls in code to reach cases that tapping
 * would not give.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The settings: the options, notices on the desktop, voices, and the pages of the help.</summary>
public sealed class SettingsJourneys
{
    /// <summary>
    /// A long, so that the sums of bytes below are worked out in 64 bits and match the parameters
    /// of Refresh.
    /// </summary>
    private const long Mebibyte = 1 << 20;

    [Fact]
    public void OptionsAreShownAsStoredChangedAtOnceAndReset() => Journey.Play(game =>
    {
        // Stamina starts at nothing, so there is a recovery to announce. The switch can then
        // cancel that notification, and the reset has to bring it back.
        game.StartAs(Prepared.MidGame, draft => draft.Player.Stamina = new(0, draft.Now));
        // The same 0.123 is expected as 13 for the music and as 12 for the effects, so the two are
        // rounded differently: the music goes up, from 12.3 to 13.
        Preferences.SetFloat(SoundManager.BGM_VOLUME, 0.123f);
        Preferences.SetFloat(SoundManager.SE_VOLUME, 0.123f);
        Preferences.SetInt(SettingManager.PUSH_AP, 2);
        OpenOptions(game);
        var options = game.Find<SettingOptionControl>()!;
        Assert.Equal(("13", "12", false), (options.sliderBGM.number.Value, options.sliderSE.number.Value, options.togAp.IsOn));

        options.sliderBGM.slider.Value = 0.57f;
        game.Tap("togEn");
        Assert.Equal(("57", 0.57f), (options.sliderBGM.number.Value, Preferences.GetFloat(SoundManager.BGM_VOLUME)));
        // The fallback of 1 makes the check strict: had nothing been stored, it would give 1 and
        // fail instead of passing as off.
        Assert.Equal(0, Preferences.GetInt(SettingManager.PUSH_EN, 1));
        Assert.EndsWith("cancelled", LastNotification(game));

        // Rounding up is delicate with floats: 0.908 gives 91, but 0.53 and 0.15 must stay 53 and
        // 15 and not slip to the next number. Leaving the tab and coming back reads the value
        // again, which must not move it either.
        foreach (var (volume, percent) in new[] { (0.908f, "91"), (0.53f, "53"), (0.15f, "15") })
        {
            options.sliderBGM.slider.Value = volume;
            Assert.Equal(percent, options.sliderBGM.number.Value);
            game.Tap("btnAccount");
            game.Tap("btnOption");
            Assert.Equal(percent, options.sliderBGM.number.Value);
        }

        // The sound is switched off behind the page's back, so the reset has to restore more than
        // the controls that are shown here.
        Preferences.SetFloat(SoundControll.SOUND_ON, 0);
        game.Tap("btnReset");
        game.Answer("shifouyaofanhuichiqishezhi");
        Assert.True(SoundControll.GetInstance().IsSoundOn);
        Assert.Equal(("50", "50", true), (options.sliderBGM.number.Value, options.sliderSE.number.Value, options.togAp.IsOn));
        Assert.DoesNotContain("cancelled", LastNotification(game));
    });

    [Fact]
    public void BehindAnotherWindowTheGameSendsEachNoticeOnceIfItIsSwitchedOn() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft =>
        {
            // Stamina lacks one point and the tickets start from 9, so both fill up within the two
            // hours that pass below. Each must be told once, however long the game then stays in
            // the background.
            draft.Player.Stamina = new(draft.Get<CoreTables>().MostStamina(draft.Player.Rank) - 1, draft.Now);
            draft.Player.ArenaEnergy = new(9, draft.Now);
        });
        Engine.Host.Service<Desktop>().IsInFront = false;
        game.Wait(2 * 3600);
        Assert.Equal([LanguageManager.Get("noticeStamina"), LanguageManager.Get("noticeTickets")], Notices(game));

        AnnounceMaintenance("あさって、放送をおやすみします。");
        // Turning off this kind of notice silences the second announcement but not the invitation,
        // which has to come through. Skip(2) leaves out the two notices from the wait above.
        SettingManager.Set(SettingManager.PUSH_NORMAL, false);
        AnnounceMaintenance("やっぱり、あしたです。");
        MessageManager.MessageDealer("""{"type":"12","senderName":"ユウキ","content":"{}"}""", EMessageDealer.BUSINESS);
        game.Wait(1);
        Assert.Equal(["あさって、放送をおやすみします。", LanguageManager.Get("noticeInvitation", "ユウキ")], Notices(game).Skip(2));

        void AnnounceMaintenance(string message)
        {
            game.Server.Announce(new Maintenance { Message = message, Start = game.Server.Now.AddDays(1) });
            game.Wait(1);
        }
    });

    [Fact]
    public void TapMarksAndTheMarkOfALinkedAccountCanBeSwitchedOff() => Journey.Play(game =>
    {
        game.StartAt("settings");
        DataManage.Player.snsType = SNStype.TWITTER;
        Assert.Equal((true, true), Marks());
        game.Tap("togSns");
        game.Tap("togEffect");
        // Marks of earlier taps need time to go out. Without the wait, one still active would be
        // counted although the effect is already switched off.
        game.Wait(3);
        Assert.Equal((false, false), Marks());

        (bool OfTap, bool OfLink) Marks()
        {
            // This tap does two jobs: it opens the tab with the mark of the linked account, and it
            // is itself the tap whose mark is looked for. The options are opened again so that the
            // caller can go on with the switches.
            game.Tap("btnAccount");
            var marks = (game.Find<MouseClickEffect>()!.Owner.Children.Any(mark => mark.IsActive),
                game.Find<SettingAccountControl>()!.imgTwitter.ActiveSelf);
            game.Tap("btnOption");
            return marks;
        }
    });

    [Fact]
    public void TheOptionsSayWhetherThisComputerShowsNotices() => Journey.Play(game =>
    {
        game.StartAt("settings");
        game.WaitForText(LanguageManager.Get("optionPushWhen"));
        // The text has to change while the page is open; it is not opened a second time.
        Engine.Host.Service<Desktop>().ShowsNotices = false;
        game.WaitForText(LanguageManager.Get("optionPushNone"));
    });

    /// <summary>
    /// The label tells nothing fetched (9), partly fetched (12) and complete (11) apart. With 300
    /// mebibytes and 2 bytes in all, of which one byte is missing, the two sizes look alike when
    /// rounded, yet the button must stay open. A total of zero counts as complete.
    /// </summary>
    [Fact]
    public void VoicesAreOfferedWhileASingleByteIsMissing() => Journey.Play(game =>
    {
        game.StartAt("settings");
        var row = game.Find<AbSettingOptionControl>()!;
        (long Total, long Present, string Label, bool IsOffered)[] cases =
        [
            (300 * Mebibyte, 0, "yuyinxiazai9", true), (300 * Mebibyte + 2, 300 * Mebibyte + 1, "yuyinxiazai12", true),
            (1000, 0, "yuyinxiazai9", true), (Mebibyte, Mebibyte, "yuyinxiazai11", false), (0, 0, "yuyinxiazai11", false),
        ];
        foreach (var (total, present, label, isOffered) in cases)
        {
            row.Refresh(total, present);
            Assert.Equal((LanguageManager.Get(label), isOffered), (row._btnLabel.Value, row._btn.Interactable));
        }
    });

    [Fact]
    public void TabsAreCountedFromOne() => Journey.Play(game =>
    {
        game.StartAt("settings-account");
        var screen = game.Find<SettingControl>()!;
        // The panel is chosen from one and tabs.Current counts from zero, so 3 gives 2. The number
        // 4 is beyond the last tab and leads to the first; 2 is chosen just before it, so that the
        // zero cannot be left over.
        foreach (var (index, tab) in new[] { (3, 2), (1, 0), (2, 1), (4, 0) })
        {
            screen.ChangeTabPanel(index);
            Assert.Equal(tab, screen.tabs.Current);
        }
    });

    [Theory]
    [InlineData("the page")]
    [InlineData("the screen")]
    [InlineData("its object")]
    public void BoxesWaitForTheQuickGuideHoweverItEnds(string closed) => Journey.Play(game =>
    {
        game.StartAt("help-guide");
        var screen = game.Find<SettingControl>()!;
        var page = screen.WebView!;
        // The back key puts the guide away and the button must bring back the same page object,
        // not a second one.
        game.PressBack();
        game.Tap("btnGuide");
        Assert.True(page == screen.WebView && page.isShow);
        // The box is asked for while the guide is open and has to stay back. Each of the three
        // endings must release it, even the last, where the object is destroyed without the page
        // or the screen being closed first.
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("903"));
        game.Wait(1);
        Assert.Null(game.Find<MessageBox>());

        if (closed == "the page") page.CallBackFunction("OnClose");
        else if (closed == "the screen") screen.Close();
        else screen.Owner.Destroy();

        game.Answer("903");
    });

    [Fact]
    public void EveryPageOfTheHelpAndEveryLinkComesWithItsPictures() => Journey.Play(game =>
    {
        game.StartAt("help-page");
        var view = game.Find<CommonWebView>()!;
        // Help pages and links from the master data are joined and each address is opened once.
        // The address is passed to the assertion so that a failure names the page.
        var help = MGameHelpManager.GetInstance().GetGameHelpDataList().SelectMany(pages => pages).Select(page => page.url);
        foreach (var url in help.Concat(MasterDataManage.All<MUrls>().Select(link => link.url)).Distinct())
        {
            view.SetLocalUrl(url);
            game.Wait(0.3);
            Assert.True(view.page.Title != "", url);
        }
        // The log covers the whole session, so one look at the end is enough for all the pages.
        Assert.DoesNotContain(game.Host.Log, entry => entry.Text.Contains("cannot be shown"));
    });

    [Fact]
    public void APageClosesItselfOnlyByTheExactMessage() => Journey.Play(game =>
    {
        game.StartAt("help-guide");
        game.Tap("btnUnit");
        // More than one web view can exist at this point; the one whose screen is active is the
        // page just opened.
        var view = game.All<CommonWebView>().Single(page => page.screen.ActiveSelf);
        var closings = 0;
        view.callBack = () => closings++;

        // In lower case the message does not close the page but is shown as text. Only the page's
        // own button does, and the count of one at the end proves that the first message did not
        // call back either.
        view.CallBackFunction("onclose");
        Assert.True(game.Shows("onclose"));
        game.ScrollTo("close");
        game.Tap("close");

        Assert.Equal((true, 1), (view.IsClosed, closings));
    });

    [Fact]
    public void ABarePageCanBeGivenACloseButtonOfItsOwn() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var view = CommonWebView.AddView()!;
        // Before the page has an address and a size the button is made but stays hidden. It is
        // asked for again after CreateWebView, and only then can it be tapped.
        view.CreateBtn();
        Assert.False(view.ownCloseBtn.ActiveSelf);

        view.mainUrl = CommonWebView.LinkAddress(PageLink.Terms);
        view._left = 220;
        view._top = -127;
        view._width = 700;
        view._height = 350;
        view.CreateWebView();
        view.CreateBtn();
        Assert.Equal((new Vector2(700, 350), false), (view.page.Transform.Size, view.screen.ActiveSelf));
        game.Tap("ownCloseBtn");
        Assert.True(view.IsClosed);
    });

    /// <summary>
    /// The guide is put away and kept while another help page, the options and the sound panel come
    /// and go. The tap on the switch at the end would miss if the guide had come back over the
    /// page, and the 100 shows that the options have taken over the volume set in the sound panel.
    /// </summary>
    [Fact]
    public void AParkedGuideStaysAwayWhileOtherScreensComeAndGo() => Journey.Play(game =>
    {
        game.StartAt("help-guide");
        game.Tap("btnGuideClose");
        game.Tap("=属性の相性");
        game.Tap("CommonWebView/btnClose");
        game.Tap("btnOption");
        game.Tap("btnSound");
        game.WaitForControl("openBgSlider");
        game.Find<SoundManager>()!.SEVolumeSlider.slider.Value = 1;
        game.Tap("backBtn");

        game.Tap("togEffect");
        Assert.Equal("100", game.Find<SettingOptionControl>()!.sliderSE.number.Value);
    });

    [Fact]
    public void DeclinedVoicesAreFetchedFromTheOptions() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        GameInitializationLogic.GameFirstDonwload();
        // This button declines the download. The options must then offer it, and after the answer
        // the settings vanish, so they are opened again from home to see that nothing is left to
        // fetch and that a voice can be loaded.
        game.Tap("b2");
        game.WaitUntil(() => game.Find<GameInitializationLogic>() == null);
        OpenOptions(game);
        game.Tap("_btn");
        game.Answer("yuyinxiazai10");
        game.WaitUntil(() => game.Find<SettingControl>() == null);
        OpenOptions(game);

        Assert.False(game.Find<AbSettingOptionControl>()!._btn.Interactable);
        Assert.NotNull(ResoucesManage.LoadNovraSound("NovraProject/Sound/Voice/minamo/smile-short"));
    });

    [Fact]
    public void TheStationsSiteOpensInTheBrowser() => Journey.Play(game =>
    {
        game.StartAt("settings-account");
        game.Tap("btnCode");
        game.Tap("btnHelp");
        game.ScrollTo("=公式サイト");
        game.Tap("=公式サイト");

        // Two entries are expected, one from the code button and one from the link on the help
        // page. Both have to go to the browser, so no web view may be left in the game.
        Assert.Equal(2, game.Host.Log.Count(entry => entry.Text.StartsWith("Open http") && entry.Text.EndsWith("station.html")));
        Assert.Null(game.Find<CommonWebView>());
    });

    private static void OpenOptions(Journey game)
    {
        game.WaitForHome();
        game.Tap("SettingBtn");
        game.Tap("btnOption");
    }

    /// <summary>
    /// Cuts ten characters: the seven of the prefix and three more that stand before the message. A
    /// shorter entry with this prefix would throw.
    /// </summary>
    private static List<string> Notices(Journey game) =>
        [.. game.Host.Log.Select(entry => entry.Text).Where(text => text.StartsWith("Notice ")).Select(text => text[10..])];

    /// <summary>
    /// Last throws when nothing was logged, so a missing notification fails the test too.
    /// </summary>
    private static string LastNotification(Journey game) =>
        game.Host.Log.Last(entry => entry.Text.StartsWith("Notification")).Text;
}
