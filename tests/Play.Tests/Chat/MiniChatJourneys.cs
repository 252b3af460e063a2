/*
 * Follows the small chat across the screens that carry it: how it shortens and hides a line, and
 * how it opens the full window and is there again afterwards. One object is shared between screens
 * and moves to the one in front, or is replaced if it was destroyed. Further tests cover a battle
 * that ends under the open window, and the way back to the room after a lost connection.
 */
namespace Yorunami.Play.Tests;

/// <summary>The small chat on most screens, which shows a new line for a moment and opens the chat's window.</summary>
public sealed class MiniChatJourneys
{
    /// <summary>
    /// The 30 letters are cut to 18 and dots; with the name and colon, 24 characters remain before
    /// the dots.
    /// </summary>
    [Fact]
    public void ALineIsShortenedShownForThreeSecondsAndNotWhileTheWindowIsOpen() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var ticker = game.WaitFor<MiniChat>();
        game.HearInRoom("たけぞう6", new string('あ', 30));
        Assert.Equal("たけぞう6：" + new string('あ', 18) + "...", ticker.lable!.Rows.Single());

        // The second line comes two seconds after the first and is still shown three seconds
        // later, so a new line starts the time anew. After 0.8 seconds more it is gone.
        game.Wait(2);
        game.HearInRoom("K", "ok #lau");
        game.Wait(3);
        Assert.Equal(("K：ok [stamp]", Vector3.Zero), (ticker.lable!.Rows.Single(), ticker.imageMask.LocalAngles));
        game.Wait(0.8);
        Assert.False(game.Shows("[stamp]"));

        // A line heard while the window is open must not pop up after it is closed.
        game.OpenChat();
        game.HearInRoom("K", "あとでは出ない");
        game.PressBack();
        game.Wait(0.5);
        Assert.False(game.Shows("あとでは出ない"));
    });

    /// <summary>
    /// Each stop is a screen with a small chat of its own. Its button must work again once the
    /// window has closed.
    /// </summary>
    [Theory]
    [InlineData("map")]
    [InlineData("special-map")]
    [InlineData("quest-prepare")]
    [InlineData("team")]
    [InlineData("unit-detail")]
    [InlineData("unit-index")]
    [InlineData("missions")]
    [InlineData("story-log")]
    [InlineData("battle-hud")]
    [InlineData("team-groups")]
    [InlineData("friends")]
    [InlineData("friend-requests")]
    [InlineData("guild")]
    [InlineData("arena-team")]
    [InlineData("battle-modes-older")]
    [InlineData("pvp-lobby")]
    public void ItShowsALineAndOpensTheWindowOn(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.WaitForControl("ChatBtn");
        game.HearInRoom("あんこ増量中のおみせ", "今夜のレイド、21時からでお願いします");
        game.Wait(0.5);
        Assert.True(game.Shows("今夜"));
        game.OpenChat();
        game.PressBack();
        game.WaitForControl("ChatBtn");
    });

    /// <summary>
    /// The window must not remain on top of the result, even with a half-written line in its input.
    /// </summary>
    [Fact]
    public void ABattleThatEndsBeneathTheWindowClosesIt() => Journey.Play(game =>
    {
        game.StartAt("battle-hud");
        game.Tap("AutoBtn");
        game.OpenChat();
        game.Type("chatInputText", "書きかけ");

        game.WinToResult();
        Assert.Null(ChatControl.instance);
    });

    [Theory]
    [InlineData("battle-hud", nameof(BattleResultPanelScript))]
    [InlineData("arena-fight", nameof(ArenaResultUI))]
    public void ABattleThatIsAboutToEndWaitsForTheAnswerToAQuestion(string stop, string result) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.Tap("AutoBtn");
        game.OpenChat();
        game.HearInRoom("たけぞう62", "はじめまして");
        game.Tap("=たけぞう62");
        game.Tap("btnFriendRequest");
        // Leaves each enemy one point, for example 500 plus (1 - 500), so the automatic battle
        // could end at once. The open question must hold back the ending banner.
        BattleManage.GetInstance()!.battleContext.enemyTroops.ForEach(enemy => enemy.AddHP(1 - enemy.hp));
        game.Wait(30);
        Assert.Null(game.Find<EndingBanner>());

        game.Answer("shifoushenqinghaoyou");
        game.Answer("yaoqinghaoyouwanle");
        game.RoutUntil(() => ViewController.GetInstance().Peek()?.GetType().Name == result);
        // No box may be left over to cover the result.
        Assert.Null(MessageBoxManage.GetInstance().showData);
    });

    [Fact]
    public void AfterAReconnectionThePlayerIsBackInTheChosenRoom() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenChat();
        ChatControl.instance!.changeRoom(3);
        game.WaitForText("3チャンネル");

        SceneConstant.networkController.GameReconnection();
        // The line that follows must reach the room chosen before the reconnection, not the first
        // one.
        game.Wait(2);
        game.SayInChat("ただいま");
        game.WaitUntil(() => game.ChatLines[^1].EndsWith("ただいま"));
        Assert.Equal(3, game.Server.Get<Server.ChatRooms>().RoomOf(game.Account.PlayerId));
    });

    [Fact]
    public void TheScreenBelowGetsItBackOrANewOneIfItWasDestroyed() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare");
        var shared = game.WaitFor<MiniChat>();
        game.PressBack();
        game.WaitUntil(() => shared.Owner.GetInParents<MapWorldQuestScript>() != null);

        var map = game.Find<MapWorldQuestScript>()!;
        // The map has to notice that the shared chat is gone and make another.
        shared.Owner.Destroy();
        game.Wait(0.1);
        var replacement = map.chat.GetInTree<MiniChat>();
        Assert.NotNull(replacement);
        Assert.NotSame(shared, replacement);

        // Repeated calls must not add further copies, nor send requests to join a room.
        map.initMiniChat();
        map.initMiniChat();
        Assert.Equal(2, map.chat.Children.Length);
        Assert.DoesNotContain(game.Line.Requests, request => request.Path == ApiPaths.CHAT_JOIN_ROOM);
    });

    [Fact]
    public void WithoutItsConnectionTheChatSaysSoAndThenFindsItsWayBack() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenChat();
        // Only the chat's connection is closed; the rest of the game stays online.
        game.Server.Do(() => game.Server.Get<Server.Pushes>().Close(game.Account.PlayerId, ConnectionKind.Chat));
        game.SayInChat("聞こえますか");
        game.WaitForText(LanguageManager.Get("yuliaotianfuwuqilianjieduankai"));

        game.Wait(6);
        // The unsent line is still in the input, so one tap is enough once the connection is back.
        game.Tap("sendBtn");
        game.WaitUntil(() => game.ChatLines[^1].EndsWith("聞こえますか"));
        Assert.Null(game.Find<MessageBox>());
    });
}
