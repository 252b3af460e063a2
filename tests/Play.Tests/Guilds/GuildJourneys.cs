/*
 * Plays the guild screens from the side of a player who looks for a guild, joins one or loses it.
 * InTown opens the town on the server, starts the prepared player and hands the game to the test's
 * story. From there the story taps and reads the client, and changes the server in one of two
 * ways: through Arrange, of which the client hears, or through ChangeUnannounced, of which it does
 * not. The screen's state is mostly told by the row of tabs, compared with the three constants
 * that GuildMasterJourneys uses too.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Finding a guild, being its member, and leaving it.</summary>
public sealed class GuildJourneys
{
    /// <summary>
    /// The captions in their order, joined by spaces, so a missing, added or moved tab fails the
    /// comparison. A tab's number depends on the state: the search is tab 2 without a guild, 3 for
    /// a member and 4 for a master.
    /// </summary>
    public const string NoGuild = "ギルド情報 ギルド検索 ギルド設立", AsMember = "ギルド情報 メンバー ギルド検索 緊急特番";
    public const string AsMaster = "ギルド情報 メンバー 申請管理 ギルド検索 緊急特番";

    private const string Club = "夜ふかし番組部";

    /// <summary>
    /// The town is opened before the player starts, and arrange works on the player's draft at the
    /// start, before anything is tapped. With null the player begins as prepared, without a guild.
    /// </summary>
    internal static void InTown(Action<Draft>? arrange, Action<Journey> story) => Journey.Play(game =>
    {
        game.Server.OpenTown();
        game.StartAs(Prepared.MidGame, arrange);
        story(game);
    });

    [Fact]
    public void AnOpenGuildWelcomesAtOnceAndWhoLeavesMustWait() => InTown(null, game =>
    {
        // Without a guild tab 2 is the search. It must list six guilds before the player names
        // one.
        game.OpenGuild(tab: 2);
        Assert.Equal((NoGuild, 6), (game.GuildTabs, game.All<GuildInfoItem>().Count()));
        game.ApplyToGuild(Club);
        // The exit button marks the change to the member's screen. Only then are the tabs read,
        // and the edit button, which is for masters, must not be usable.
        game.WaitForControl("guildExitBtn");
        Assert.Equal((AsMember, false), (game.GuildTabs, game.CanTap("guildEditBtn")));
        Assert.True(game.Shows("11人/30人") && game.Shows("自動受付"));

        game.Tap("tabBtn02");
        game.WaitForText("ハルトさん、", seconds: 45);

        // The reply ends the membership, and the push that follows it says so again.
        game.Tap("tabBtn01");
        game.Tap("guildExitBtn");
        // The handler is added before the question is answered, so neither of the two events can
        // slip by.
        var farewells = 0;
        GlobalEvent.inst.AddEvent(GlobalEventType.OnExitGuild, _ => farewells++);
        game.Answer("shifoutuichugaigonghui");
        game.WaitFor<GuildNotEnterInfoPanel>();
        // Waiting for both events keeps the second from arriving in the middle of the next
        // application.
        game.WaitUntil(() => farewells == 2);
        Assert.Equal(NoGuild, game.GuildTabs);

        game.Tap("way");
        // The same guild took the player in at once before. Now the answer must be the notice
        // about the waiting time.
        game.ApplyToGuild(Club);
        game.Answer("tuichugonghuishijianxianzhibugou");
    });

    [Fact]
    public void NoTabCallsItselfEmptyBeforeItHasLoaded() => Journey.Play(game =>
    {
        game.StartAt("guild-members-full");
        game.PressBack();
        // A panel that is not there yet passes, since the pattern does not match null. Only a
        // panel that shows its notice of emptiness fails. Both checks are set before the screen
        // opens, so its first frames count as well.
        game.EveryFrame(() => Assert.False(game.Find<GuildChatLog>() is { silence.ActiveSelf: true }));
        game.EveryFrame(() => Assert.False(game.Find<GuildSearchPanel>() is { searchNotTitle.ActiveSelf: true }));
        game.OpenGuild(tab: 2);
        game.WaitFor<GuildChatLog>();
        game.Tap("=ギルド検索");
        game.WaitFor<GuildSearchPanel>();
    });

    [Fact]
    public void AnApplicationCanBeTakenBackMovedAndAccepted() => InTown(Apply, game =>
    {
        game.OpenGuild(tab: 3);
        // While an application is pending, the tab for founding a guild answers with a notice.
        game.Answer("gonghuishenqingzhong");
        // The guild has five members, so it is now full without the client's knowing. Taking the
        // application back must work all the same.
        ChangeUnannounced(game, "UPDATE guilds SET places = 5 WHERE name = '深夜ラジオ部'");
        game.Tap("GuildInfoItem");
        game.Tap("GuildItemDetailDlg/cancleApplyBtn");
        game.Answer("shifouquxiaogonghuishenqing");
        game.WaitUntil(() => game.CanTap("applyGuildBtn") && game.Shows(LanguageManager.Get("guildNone")));
        // There must be room on the server again before the player applies a second time, or that
        // application would be refused.
        ChangeUnannounced(game, "UPDATE guilds SET places = 30 WHERE name = '深夜ラジオ部'");
        game.Tap("applyGuildBtn");
        game.Answer("querenyaoxianggaigonghuifachushenqing");
        game.WaitForControl("GuildItemDetailDlg/cancleApplyBtn");
        game.Tap("backBtn");

        game.Tap("tabBtn02");
        game.LookUpGuild("第三倉庫");
        // This guild is full: the search finds it, but its page offers no application.
        Assert.Equal((false, 1), (game.CanTap("applyGuildBtn"), game.All<GuildInfoItem>().Count()));
        game.Tap("backBtn");
        game.LookUpGuild("猫の集会");
        game.Tap("applyGuildBtn");
        // The application to the first guild is still pending, so the player is asked before it is
        // given up for the new one.
        game.Answer("yijingyoushenqingzhongdegonghuishifoujixu");

        // A master in the town decides on the application in his own time, so the wait is longer
        // than usual.
        game.WaitUntil(() => game.GuildTabs == AsMember, seconds: 45);
        game.WaitForControl("guildExitBtn");
        Assert.Equal("猫の集会", GuildManager.instance.mineGuildInfo!.name);
    });

    [Fact]
    public void TakingBackAnAcceptedApplicationShowsTheNewGuild() => InTown(draft => Clubs.ApplyTo(draft, "猫の集会"), game =>
    {
        game.OpenGuild();
        game.Tap("cancleApplyBtn");
        var id = game.Account.PlayerId;
        // The player becomes a member while the question about taking the application back is
        // still open. The guild is read from the pending application, so this must run before the
        // question is answered. The answer then has to lead to the new guild instead of an error.
        ChangeUnannounced(game, $"INSERT INTO members VALUES ({id}, (SELECT guild FROM guild_applications), 0)");
        game.Answer("shifouquxiaogonghuishenqing");
        game.WaitForControl("guildExitBtn");
        Assert.True(game.Shows("ミケ"));
    });

    /// <summary>
    /// The four cases cross the place where the question was asked, the list or the guild's page,
    /// with the master's decision. In each the question must close by itself within a second, as
    /// there is nothing left to take back.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void TheQuestionToTakeAnApplicationBackGoesOnceItIsAnswered(bool isInDetails, bool isTakenIn) => InTown(Apply, game =>
    {
        game.OpenGuild();
        if (isInDetails) game.Tap("GuildInfoItem");
        game.Tap(isInDetails ? "GuildItemDetailDlg/cancleApplyBtn" : "cancleApplyBtn");
        game.WaitForBox("shifouquxiaogonghuishenqing");

        game.Arrange(isTakenIn ? Clubs.BeTakenIn : Clubs.BeRefused);
        game.WaitUntil(() => !game.IsAsked("shifouquxiaogonghuishenqing"), seconds: 1);
        if (isTakenIn) game.WaitForControl("guildExitBtn");
        else game.Answer("gonghuizhangjujuenidejiaru");
    });

    [Fact]
    public void BeingExpelledOrMadeMasterShowsAtOnce() => InTown(null, game =>
    {
        game.OpenGuild(tab: 2);
        game.ApplyToGuild("おためし軽音部");
        game.WaitForControl("guildExitBtn");
        // This guild expels the newcomer by itself within five minutes, without any act of the
        // test. The one below makes the newcomer master within one minute.
        game.WaitUntil(() => game.GuildTabs == NoGuild, seconds: 301);
        game.Answer("niyijingbeigonghuitichu");

        game.Tap("tabBtn02");
        game.ApplyToGuild("全国早寝連合");
        game.WaitUntil(() => game.GuildTabs == AsMaster, seconds: 61);
        game.Answer("beiweirenweigonghuizhang");

        // Both pieces of news have been answered on the guild's screen. Two seconds at home show
        // that neither is told again.
        game.PressBack();
        game.Wait(2);
        Assert.Null(MessageBoxManage.GetInstance().showData);
    });

    [Fact]
    public void ARefusalShowsOnTheGuildsPageWhereThePlayerMayApplyAgain() => InTown(Apply, game =>
    {
        game.OpenGuild();
        game.Tap("GuildInfoItem");
        game.WaitForControl("GuildItemDetailDlg/cancleApplyBtn");

        game.Arrange(Clubs.BeRefused);
        game.Answer("gonghuizhangjujuenidejiaru");

        // The player must still be on the page of the same guild, now with the button to apply.
        // Going back then leads to the screen of a player without a guild.
        game.WaitForControl("applyGuildBtn");
        game.Tap("backBtn");
        game.WaitForControl("way");
    });

    [Fact]
    public void ARefusalDoesNotOpenAnotherGuildThatIsFull() => InTown(Apply, game =>
    {
        game.OpenGuild(tab: 2);
        game.LookUpGuild("第三倉庫");
        // The refusal concerns the guild applied to, while the page shows another one that is
        // full. The second of waiting gives a wrong update time to appear before the button is
        // checked.
        game.Arrange(Clubs.BeRefused);
        game.Answer("gonghuizhangjujuenidejiaru");
        game.Wait(1);
        Assert.False(game.CanTap("applyGuildBtn"));
    });

    /// <summary>
    /// In the first case each guild gets exactly as many places as it has members; in the second it
    /// is about to end. A full guild also loses its apply button, while a closing one keeps it.
    /// </summary>
    [Theory]
    [InlineData("places = (SELECT count(*) FROM members WHERE guild = guilds.id)", ApiInfoCode.CODE_405, "guildFlyerFull")]
    [InlineData("disband_time = 9000000000000", "gonghuizhengzaijiesanzhong", "guildFlyerClosing")]
    public void AGuildThatTakesNobodyInSaysSoOnItsFlyerToo(string change, string refusal, string headline) => InTown(null, game =>
    {
        game.OpenGuild(tab: 2);
        game.LookUpGuild("猫の集会");
        // Changed after the page was loaded, so the client still offers the application and learns
        // the truth only from the server's refusal. Without a WHERE the change meets all guilds,
        // so whichever flyer is first shows it.
        ChangeUnannounced(game, $"UPDATE guilds SET {change}");
        game.Tap("applyGuildBtn");
        game.Answer("querenyaoxianggaigonghuifachushenqing");
        game.Answer(refusal);
        game.Wait(1);
        Assert.Equal(
            (LanguageManager.Get(headline), refusal != ApiInfoCode.CODE_405),
            (game.All<GuildInfoItem>().First().headline.Value, game.CanTap("applyGuildBtn")));
    });

    [Fact]
    public void AMemberIsToldOnceThatTheGuildEndsAndOnceThatItHasEnded() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild();
        game.WaitForControl("guildExitBtn");
        // The guild is ended in its master's name on the server. The member did nothing and hears
        // of it only from there.
        game.Arrange(draft =>
        {
            var guild = draft.Get<Guilds>().GuildOf(draft.Player.Id)!;
            draft.Get<GuildLeadership>().Disband(guild.MasterId, guild.Id);
        });
        game.Answer("gonghuizhengzaijieshan");

        // The end comes about ten minutes after the announcement. This wait leads close to it, and
        // the notice of the end must follow.
        game.Wait(590);
        game.Answer("guildExited");
        game.WaitForControl("side/guildBtn");
        game.Wait(3);
        Assert.Null(MessageBoxManage.GetInstance().showData);
    });

    [Fact]
    public void ComingHomeAfterTheGuildsEndShowsOneNoticeOnly() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenChat();
        game.Arrange(draft =>
        {
            var guild = draft.Get<Guilds>().GuildOf(draft.Player.Id)!;
            draft.Get<GuildLeadership>().Disband(guild.MasterId, guild.Id);
        });
        // Longer than the ten minutes, so both the announcement and the end fall into the time in
        // the chat. Home must then tell only that the guild has ended.
        game.Wait(610);
        game.PressBack();
        game.Answer("gonghuiyijingjieshan");

        game.Wait(1);
        Assert.Null(MessageBoxManage.GetInstance().showData);
    });

    [Fact]
    public void ANewMemberSeesHowLongTheGuildsRaidLasts() => InTown(null, game =>
    {
        game.OpenGuild(tab: 2);
        game.ApplyToGuild(Club);
        game.WaitForControl("guildExitBtn");
        game.Tap("tabBtn04");
        // The text for no time left would mean that the raid's end had not reached the new member,
        // so the test waits for anything else.
        game.WaitUntil(() => game.Find<RaidNight>() is { } raid && raid.timeLeft.Value != RaidWords.TimeLeft(0));
    });

    [Fact]
    public void HomeTellsWhatAMasterHasDecidedAtOnceOrOnTheWayBack() => InTown(Apply, game =>
    {
        game.OpenChat();
        game.Arrange(Clubs.BeRefused);
        // In the chat the refusal has to wait, and the second shows that no box comes up there. It
        // is told as soon as the player is home.
        game.Wait(1);
        Assert.Null(MessageBoxManage.GetInstance().showData);
        game.PressBack();
        game.Answer("gonghuizhangjujuenidejiaru");

        // The player is at home now, so this news must come at once. Joining goes first, because
        // only a member can be sent away.
        game.Arrange(draft => Clubs.Join(draft, Club));
        game.Arrange(Clubs.BeSentAway);
        game.Answer("niyijingbeigonghuitichu");
        game.Wait(1);
        Assert.Null(MessageBoxManage.GetInstance().showData);
    });

    [Fact]
    public void BeingExpelledAtTheRaidsWallLeadsBackToTheGuildsScreen() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild(tab: 4);
        game.Tap("enterBtn");
        game.WaitFor<RaidEventView>();
        game.Wait(2);
        game.Arrange(Clubs.BeSentAway);
        game.Answer("niyijingbeigonghuitichu");
        // Read right after the notice without a further wait: answering it must already have led
        // from the raid back to the guild's screen.
        Assert.Equal(NoGuild, game.GuildTabs);
    });

    [Fact]
    public void AMemberWhoWasMadeMasterUnnoticedLearnsItWhenLeaving() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild();
        game.WaitForControl("guildExitBtn");
        var id = game.Account.PlayerId;
        // The client still takes the player for a plain member, so it offers the exit. The exit
        // must not succeed, and the master's edit button has to appear instead.
        ChangeUnannounced(game, $"UPDATE guilds SET master = {id} WHERE id = (SELECT guild FROM members WHERE player = {id})");
        game.Tap("guildExitBtn");
        game.Answer("shifoutuichugaigonghui");
        game.WaitForControl("guildEditBtn");
        Assert.Equal(AsMaster, game.GuildTabs);
    });

    /// <summary>
    /// The news has to be told both at home and on the guild's screen. The tabs are looked at only
    /// in the second case, since at home there are none.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatBecomesOfAMemberWhileTheLineIsDownIsToldWithTheNextLogin(bool isAtHome) => InTown(Apply, game =>
    {
        if (!isAtHome) game.OpenGuild();
        WhileTheLineIsDown(Clubs.BeTakenIn);
        game.WaitForText(LanguageManager.Get("jiarugonghuibeijieshou"));
        if (!isAtHome) game.WaitUntil(() => game.GuildTabs == AsMember);

        WhileTheLineIsDown(Clubs.BeSentAway);
        game.Answer("niyijingbeigonghuitichu");
        if (!isAtHome) game.WaitUntil(() => game.GuildTabs == NoGuild);

        // The line must lose replies before the change is made, or the client would hear of it at
        // once. The sleep lets the line break, so that the news can come only with the next login.
        void WhileTheLineIsDown(Action<Draft> change)
        {
            game.Line.State = LineState.LosingReplies;
            game.Arrange(change);
            game.Wait(0.5);
            game.SleepWhileTheLineBreaks(60);
        }
    });

    [Fact]
    public void AfterAGuildThatEndedUnnoticedAnotherCanBeFounded() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        // The client still believes in its guild when the button is tapped. After the error it
        // must fall back to the screen without a guild, where founding one is open to the player.
        ChangeUnannounced(game, "DELETE FROM members; DELETE FROM guilds");
        game.Tap("side/guildBtn");
        game.Answer("413");
        game.WaitForControl("way");
        game.Tap("tabBtn03");
        game.WaitFor<GuildCreatPanel>();
    });

    [Fact]
    public void ALongPressOnAFaceOpensTheProfileButNotTheOwn() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild();
        // Half a second is too short and 0.8 seconds is long enough, so the two presses enclose
        // the time at which a press counts as long.
        Press(0.5);
        Assert.Null(game.Find<ChatCheckPlayerInfo>());
        Press(0.8);
        game.WaitFor<ChatCheckPlayerInfo>();
        game.PressBack();

        game.Tap("tabBtn02");
        // The player joined last and so is number 11 of the 11 members. A long press on the own
        // face must open nothing.
        game.Tap("GuildMasterShowMemberItem#11");
        game.Wait(0.5);
        Press(0.8);
        Assert.Null(game.Find<ChatCheckPlayerInfo>());
        game.Tap("GuildMasterShowMemberItem#2");
        game.Wait(0.5);
        Assert.False(game.CanTap("removeBtn"));
        Press(0.8);
        var card = game.WaitFor<ChatCheckPlayerInfo>().card;
        game.WaitUntil(() => card.team.IsActive);

        // Uses the pointer itself, as the length of the press is what matters. The pointer is
        // moved first so that the press lands on the face, and the last wait gives a profile time
        // to open.
        void Press(double seconds)
        {
            InputFeed.MovePointer(game.Find<GuildUserHeadIconLongClick>()!.Transform.ScreenRect.Centre);
            InputFeed.Press();
            game.Wait(seconds);
            InputFeed.Release();
            game.Wait(0.5);
        }
    });

    [Fact]
    public void TheTalkShowsWhatWasTypedAndLinksOnlyRealNotices() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild(tab: 2);
        var disc = MasterDataManage.All<MDisc>().First(each => each.rarity == 5);
        // These lines only resemble notices: a bare word, an id that is no number, negative ids,
        // and markup with a sign at its end. Each must be shown exactly as typed. The two added
        // below are a picture line and a real notice.
        string[] typed = ["unitID", "unitID:1,discID:x", "unitID:-1,discID:-1", "<size=90>やあ</size> #ss"];
        foreach (var line in typed.Append("ね#xyz#sse").Append($"unitID:200711,discID:{disc.id}"))
        {
            // The lines go straight into the client's list, past the server. The list alone
            // changes nothing on the screen; the event posted next makes the talk take them up.
            DataManage.GetInstance().chatData.SocietyList
                .Add(new ChatItemInfo { playerName = "<b>K", senderGender = 1, content = line });
            EngineEventManager.Post(EngineEventType.CHAT_GET_NEW_MESSAGE);
        }

        game.Wait(0.2);
        var rows = game.All<GuildChatLogItem>().ToList();
        Assert.Equal(typed, rows[..4].Select(row => row.words.Value));
        Assert.False(rows[0].words.Style.Markup || rows[0].plate.playerName!.Style.Markup);
        // The fifth line is shown by its picture alone, so the words must be switched off.
        Assert.True(rows[4].iconMsg is { IsRunning: true, Sprite: not null } && !rows[4].words.IsRunning);
        // A zero-width space after the bracket keeps the sender's name from being read as markup,
        // while the notice's own links still work.
        Assert.Matches($"^<\u200Bb>Kさんが<a href=ShowUnit>.*★5ミナモ.*,.*ShowDisc>.*★5{disc.name}", rows[5].msgTxt.Value);
        rows[5].msgTxt.onHrefClick.Invoke("ShowUnit");
        game.WaitFor<UnitAttributeMiniUI>();

        DataManage.GetInstance().chatData.ClearSocietyMsg();
        // After this event the talk must be empty, but the members' tiles stay.
        EngineEventManager.Post(EngineEventType.GUILE_EXIT);
        Assert.Equal((0, 11), (game.All<GuildChatLogItem>().Count(), game.All<GuildMasterShowMemberItem>().Count()));
    });

    [Fact]
    public void TheGuildsTalkLeadsToTheChatWhereTheGuildHears() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild(tab: 2);
        game.Tap("speakBtn");
        game.Type("chatInputText", "はじめまして！");
        game.Tap("sendBtn");
        game.PressBack();
        // The line is not put into the list by the test: it was sent in the chat and has to come
        // back as the guild's talk.
        game.WaitUntil(() => game.All<GuildChatLogItem>().Any(line => line.words.Value == "はじめまして！"));
    });

    [Fact]
    public void TheFiltersTurnAndASearchSendsWhatTheyShow() => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild(tab: 3);
        Assert.False(game.CanTap("refreshBtn"));
        // The sign is refused with a notice, and the search that follows must still be sent with
        // the filters as they were turned.
        game.Type("searchKeyInput", " ☀ ");
        Assert.True(game.Shows(LanguageManager.Get("inputNoEmoji")));
        foreach (var control in (string[])["enterSystemBtn", "SelectSearchSytemBg2", "searchBtn"]) game.Tap(control);
        game.Wait(0.5);
        Assert.Equal(["深夜ラジオ部"], game.All<GuildInfoItem>().Select(flyer => flyer.guildInfo.name));

        game.Tap("GuildInfoItem");
        game.Tap("showMemberBtn");
        game.Wait(0.5);
        // The player is already a member elsewhere, so the page can be read but offers no
        // application.
        Assert.False(game.CanTap("applyGuildBtn"));
        var crowns = game.All<GuildMemberNormal>().Select(row => row.masterHeadImage.IsActive);
        Assert.Equal([true, false, false, false, false], crowns);
    });

    /// <summary>
    /// All three events lead home. After the first two the player is still a member; after the
    /// third the membership must be gone as well.
    /// </summary>
    [Theory]
    [InlineData(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, true)]
    [InlineData(EngineEventType.GUILE_FAIL, true)]
    [InlineData(EngineEventType.GUILD_NOT_ENTER_GUILD_CALLBACK, false)]
    public void TheseEventsCloseTheScreen(string posted, bool isMember) => InTown(draft => Clubs.Join(draft, Club), game =>
    {
        game.OpenGuild();
        EngineEventManager.Post(posted);
        game.WaitForControl("side/guildBtn");
        Assert.Equal(isMember, DataManage.Player.societyId != 0);
    });

    /// <summary>
    /// This guild does not take newcomers in at once, so the player starts with an application that
    /// is still pending.
    /// </summary>
    private static void Apply(Draft draft) => Clubs.ApplyTo(draft, "深夜ラジオ部");

    // Changes the server's store without telling the client, as if the push had been lost.
    private static void ChangeUnannounced(Journey game, string sql) =>
        game.Server.Do(() => game.Server.Get<Database>().Execute(sql));
}
