/*
 * Checks the profile page by typing, tapping and choosing as a player would, then comparing three
 * things: what the page shows, what DataManage.Player holds and how many requests went to the
 * server. The tests of the motto begin with Edit, which starts the session and leaves text in the
 * open field, and differ in how the edit is ended. Several slow the line down through Line.Delay
 * to act while a reply is still on its way. Sent counts the requests to one path.
 */
namespace Yorunami.Play.Tests;

/// <summary>The player's own profile: the motto, the head and the crystals.</summary>
public sealed class ProfileJourneys
{
    /// <summary>
    /// Stored has to be the motto that the stop settings-motto comes with, since the tests expect
    /// it back after an edit that is empty, refused or given up. Thirty is exactly thirty
    /// characters, the longest motto that is accepted; one more brings a box.
    /// </summary>
    private const string Stored = "終電までには寝ます。たぶん。", Thirty = "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほ";

    private static readonly Vector2 BesideTheField = new(700, 40);

    /// <summary>
    /// The five cases: the full length is kept, a symbol is taken out with the rest left as typed,
    /// an empty text leaves the old motto, and two texts are refused with a box and leave it too.
    /// The box is null where none is expected.
    /// </summary>
    [Theory]
    [InlineData(Thirty, null, Thirty)]
    [InlineData("晴れ☀️です", null, "晴れです")]
    [InlineData("", null, Stored)]
    [InlineData("き え ろ", "baohanjinyongyu", Stored)]
    [InlineData("a^b", "905", Stored)]
    public void AfterAnEditTheMottoIsWhatTheServerHas(string typed, string? box, string shown) => Journey.Play(game =>
    {
        var motto = Edit(game, typed);
        game.Press(Key.Enter);
        if (box is not null) game.Answer(box);
        game.Wait(1);

        Assert.True(motto.textShow.IsRunning && !motto.inputField.IsRunning);
        Assert.Equal((shown, shown), (motto.textShow.Value, DataManage.Player.motto));
    });

    [Fact]
    public void TheButtonAndEscapeGiveAnEditUpAndAClickBesideItStoresIt() => Journey.Play(game =>
    {
        // Thirty-one characters bring the box, and the text must stay in the field so that the
        // player can shorten it.
        var motto = Edit(game, Thirty + "ん");
        game.Answer("shuruwenziqingxiaoyu30ge");
        Assert.Equal(Thirty + "ん", motto.inputField.Text);

        // The same button ends an edit and begins one: the first tap drops the long text, the
        // second opens the field again with the stored motto selected. After the back key the
        // count must still be zero, as neither way out sends anything.
        game.Tap("btnEdit");
        Assert.Equal(Stored, motto.textShow.Value);
        game.Tap("btnEdit");
        Assert.Equal(Stored, motto.inputField.SelectedText);
        game.PressBack();
        game.Wait(1);
        Assert.Equal(0, Sent(game, ApiPaths.SET_PLAYER_AUTOGRAPH));

        game.Tap("btnEdit");
        game.Type("inputField", "こんばんは");
        game.TapAt(BesideTheField);
        game.WaitUntil(() => motto.textShow is { IsRunning: true, Value: "こんばんは" });
    });

    /// <summary>
    /// One click on the close button has to end the edit and close the settings as well. The button
    /// is held for 0.1 seconds and the line takes 0.05, so a reply can arrive while it is still
    /// pressed and must not swallow the click. Typing the stored motto again sends nothing, another
    /// one is sent once.
    /// </summary>
    [Theory]
    [InlineData(Stored, 0)]
    [InlineData("こんばんは", 1)]
    public void TheFirstClickLeavesAnEditAndOnlyAnotherMottoIsSent(string typed, int sent) => Journey.Play(game =>
    {
        Edit(game, typed);
        game.Line.Delay = 0.05;
        game.Hold("SettingPanel/btnClose", seconds: 0.1);
        game.WaitUntil(() => game.Find<SettingControl>() == null, seconds: 1);
        game.Wait(1);

        Assert.Equal((sent, typed), (Sent(game, ApiPaths.SET_PLAYER_AUTOGRAPH), DataManage.Player.motto));
    });

    /// <summary>
    /// A second edit begins while the first, こんばんは, is under way, and is compared with that text
    /// and not with the one the server had. Typing it again sends nothing more, so one request in
    /// all; going back to Stored is a change and makes two; an empty text is dropped and leaves the
    /// first.
    /// </summary>
    [Theory]
    [InlineData("こんばんは", "こんばんは", 1)]
    [InlineData(Stored, Stored, 2)]
    [InlineData("", "こんばんは", 1)]
    [InlineData("おはよう", "おはよう", 2)]
    public void AnEditBeforeTheReplyStartsFromWhatWasSent(string typed, string shown, int sent) => Journey.Play(game =>
    {
        var motto = Edit(game, "こんばんは");
        game.Line.Delay = 1;
        game.Press(Key.Enter);
        game.Tap("btnEdit");
        Assert.Equal("こんばんは", motto.inputField.Text);

        game.Type("inputField", typed);
        game.TapAt(BesideTheField);
        // The label is recorded in every frame from the end of the second edit on. It may show
        // only the final motto: a reply to the first edit must not put an older text there even
        // for a moment. Five seconds are enough for two replies of one second each.
        var seen = new List<string>();
        game.EveryFrame(() =>
        {
            if (motto.textShow.IsRunning) seen.Add(motto.textShow.Value);
        });
        game.Wait(5);
        Assert.Equal((sent, shown), (Sent(game, ApiPaths.SET_PLAYER_AUTOGRAPH), DataManage.Player.motto));
        Assert.Equal([shown], seen.Distinct());
    });

    [Theory]
    [InlineData("こんばんは", null, "こんばんは")]
    [InlineData("a^b", "905", Stored)]
    public void SettingsOpenedBeforeTheReplyShowTheMottoThatItBrings(string typed, string? box, string shown) =>
        Journey.Play(game =>
        {
            // The editor that Edit returns is not kept, because the panel is closed and opened
            // again below and has to be looked up anew.
            Edit(game, typed);
            game.Line.Delay = 2;
            game.Press(Key.Enter);
            game.Tap("SettingPanel/btnClose");
            game.Tap("SettingBtn");
            game.Tap("btnEdit");
            // Until the reply is there, the new field starts from what was typed, even for a text
            // that the server will refuse. The two second delay leaves time to close, open and
            // look.
            Assert.Equal(typed, game.Find<MottoEditor>()!.inputField.Text);

            game.Tap("btnEdit");
            if (box is not null) game.Answer(box);
            game.WaitUntil(() => game.Find<MottoEditor>() is { textShow.IsRunning: true });
            game.Wait(1);
            Assert.Equal((shown, shown), (game.Find<MottoEditor>()!.textShow.Value, DataManage.Player.motto));
        });

    /// <summary>
    /// The label shows a greeting while the player's motto is empty. A click beside the field
    /// normally stores the edit, so this checks that the greeting is not taken for a motto: nothing
    /// is sent and the motto stays empty.
    /// </summary>
    [Fact]
    public void TheGreetingOfAPlayerWithoutAMottoIsNotStored() => Journey.Play(game =>
    {
        game.StartAt("settings-account-new");
        var greeting = game.Find<MottoEditor>()!.textShow.Value;
        game.Tap("btnEdit");
        game.TapAt(BesideTheField);
        game.Wait(1);
        Assert.Equal((0, ""), (Sent(game, ApiPaths.SET_PLAYER_AUTOGRAPH), DataManage.Player.motto));
        Assert.Equal(greeting, game.Find<MottoEditor>()!.textShow.Value);
    });

    [Fact]
    public void AChosenHeadShowsOnThePassAndAtHome() => Journey.Play(game =>
    {
        game.StartAt("settings-head");
        var heads = game.All<RoleHeadItem>().ToList();
        // False sorts before true and OrderBy keeps equal items in place, so this holds exactly
        // when the open heads stand before the others, in whatever order within each group.
        Assert.Equal(heads.OrderBy(head => !head.isOpenSel), heads);
        Assert.Distinct(heads.Select(head => head.Head));
        Assert.Equal("ミナモ", heads.Single(head => head.selImg.ActiveSelf).label.Value);
        // The last head is chosen by a direct call, without a tap. By the order checked above it
        // is one that is not open, if the list has any, and the choice that follows must still be
        // the one that counts.
        heads[^1].OnSelEvent();

        game.Tap("=チリン");
        game.WaitUntil(() => game.Find<SettingAccountControl>()!.imgHead.m_atlasName == "Icon_Npc_Role_chirin");
        game.Tap("SettingPanel/btnClose");
        game.WaitForHome();
        Assert.Equal("chirin_user", game.Find<UserInfoPanel>()!.headIcon.m_spriteName);
        Assert.Empty(Looks.LastingFaults(game));
    });

    /// <summary>
    /// The player wears a head that the list does not offer. Opening and closing the list must not
    /// replace it, so no request may be sent. Only the default head, tapped on purpose, empties the
    /// stored icon, and a second tap on it must not undo that.
    /// </summary>
    [Fact]
    public void OpeningTheListOfHeadsKeepsAHeadThatIsNotInIt() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.Player.IconUrl = "Icon_Npc_Role_boss7");
        game.Tap("SettingBtn");
        game.Tap("btnHead");
        game.Tap("PlayerHeadSettingPanel/btnClose");
        game.Wait(1);
        Assert.Equal(0, Sent(game, ApiPaths.CHANGE_PLAYER_HEAD));

        game.Tap("btnHead");
        for (var tap = 0; tap < 2; tap++) game.Tap("=" + LanguageManager.Get("headDefault"));
        game.WaitUntil(() => DataManage.Player.snsIconUrl == "");
    });

    [Fact]
    public void TheCrystalsAreBrokenDown() => Journey.Play(game =>
    {
        game.StartAt("settings-account");
        // The total of 120 includes the 20 free ones, so 100 are shown as bought. The values are
        // set before the panel is opened.
        DataManage.Player.coin = 120;
        DataManage.Player.freeCoin = 20;
        game.Tap("btnCrystalInfo");

        var info = game.Find<CrystalInfoControl>()!;
        Assert.Equal(("120個", "100個", "20個"), (info.textTotalNum.Value, info.textBuyNum.Value, info.textFreeNum.Value));
    });

    private static int Sent(Journey game, string path) => game.Line.Requests.Count(request => request.Path == path);

    /// <summary>
    /// Starts the session itself, so it has to be the first call of a test. It ends with the text
    /// typed but neither stored nor dropped; the caller decides which.
    /// </summary>
    private static MottoEditor Edit(Journey game, string text)
    {
        game.StartAt("settings-motto");
        game.Type("inputField", text);
        return game.Find<MottoEditor>()!;
    }
}
