/*
 * Plays the guild from the master's side: founding, deciding on applications, handing over,
 * expelling, editing and ending it. Most tests run through InTown from GuildJourneys, with the
 * player's gold or role arranged before the start. Changes by others are made on the server
 * through Arrange, and the test then waits for the client to show them. The last test runs two
 * clients against one server, and its steps alternate because each player waits for what the other
 * has done.
 */
using Yorunami.Server;
using static Yorunami.Play.Tests.GuildJourneys;

namespace Yorunami.Play.Tests;

/// <summary>Founding a guild and running it.</summary>
public sealed class GuildMasterJourneys
{
    /// <summary>
    /// Reads the guild that the client holds at this moment, so a check after a change sees the new
    /// values. It may only be used while the player is in a guild, as null is not handled.
    /// </summary>
    private static GuildItemInfo Own => GuildManager.instance.mineGuildInfo!;

    /// <summary>
    /// Each step mends the fault named before and meets the next one, so the order of the calls is
    /// part of the test: forbidden words first, then the lengths of name, introduction and message,
    /// and last a name that is taken.
    /// </summary>
    [Fact]
    public void FoundingNamesEachFaultInTurnAndThenPays() => InTown(draft => draft.Player.Gold = 50000, game =>
    {
        game.OpenGuild(tab: 3);
        game.Type("guildInfo/input", "馬鹿な話をする部室です");
        Refused("guildName", "馬鹿", "gonghuimingchengbaohanjinyongyu");
        // The name no longer holds the forbidden word, so the fault now named is the one in the
        // introduction typed at the start. After that the form itself must no longer contain the
        // word.
        Refused("guildName", " 夜☀食 ", "gonghuijianjiebaohanjinyongyu");
        Assert.DoesNotContain("馬鹿", game.Find<GuildForm>()!.Introduction);
        // The introduction has nine characters and is too short, but the short name is named
        // first. Only when the name is mended does the next call name the introduction.
        Refused("guildInfo/input", "九文字しかないです", "gonghuimingchengzishubufu");
        Refused("guildName", "猫の集会", "gonghuijianjiezishubufu");
        Refused("guildInfo/input", new string('あ', 200), "gonghuixiaoxizishubufu");
        // 200 characters of introduction are accepted, so the message is next. Empty it is
        // refused, and with 126 characters it is refused by the same notice.
        Refused("guildMessage/input", new string('い', 126), "gonghuixiaoxizishubufu");
        game.Tap("checkGuildNameBtn");
        game.Answer("gonghuimingchengyishiyong");
        // The name is taken, and founding must find that out by itself, not only through the
        // button that checks it.
        game.FoundGuild("猫の集会");
        game.Answer("gonghuimingchengyishiyong");

        // One icon is chosen and confirmed, then another is chosen and cancelled. The guild must
        // get the confirmed one, GuildIcon04.
        string[] choices =
        [
            "guildIconBtn", "selectItem04", "confirmBtn", "guildIconBtn", "selectItem01", "cancleBtn",
            "enterSystemBtn",
        ];
        foreach (var control in choices) game.Tap(control);
        // Lets the sounds of the earlier taps end, so that the count below holds those of the next
        // tap only: one tap sound and no other.
        game.Wait(3);
        game.Tap("enterSystemBtn");
        Assert.Equal((1, 0), (StoryEars.Playing(game, "07_Tap"), StoryEars.Playing(game, "select")));
        game.FoundGuild("<b>夜食</b>");

        game.WaitForControl("guildEditBtn");
        // The price is the whole 50,000, so no gold is left. The faults before must have cost
        // nothing, or the founding could not have been paid.
        Assert.Equal((AsMaster, "GuildIcon04", 3, 0), (game.GuildTabs, Own.icon, Own.mSocietyFlagId, DataManage.Player.gold));
        // The name was typed with tags and must appear as typed. Single also fails if the name
        // stands in more than one text.
        Assert.False(game.All<Text>().Single(text => text.Value == "<b>夜食</b>").Style.Markup);

        // Changes one field only and leaves the others as the calls before left them. The box must
        // carry exactly the given key, so a different fault fails the test.
        void Refused(string field, string text, string key)
        {
            game.Type(field, text);
            game.Tap("createBtn");
            game.Answer(key);
        }
    });

    [Fact]
    public void AFounderWhoseLineBreaksIsNotToldToHaveBeenTakenIn() => InTown(draft => draft.Player.Gold = 50000, game =>
    {
        var isToldSo = false;
        // A toast is gone after a while, so each frame is checked and a single sighting is kept. A
        // look at the end of the test would miss it.
        game.EveryFrame(() => isToldSo |= Toast.Current?.words.Value == LanguageManager.Get("jiarugonghuibeijieshou"));
        game.OpenGuild(tab: 3);
        // The loss is set for the founding request only, so the player becomes master without
        // having had its reply. That must not be mistaken for an application that was accepted.
        game.Line.Mishaps[ApiPaths.GUILD_CREATE_GUILD] = Mishap.Lost;
        game.FoundGuild("夜食の会");
        game.WaitUntil(() => game.GuildTabs == AsMaster);
        game.Wait(2);

        Assert.False(isToldSo);
        // The lost reply leaves an error about the timeout, which belongs to this test and would
        // otherwise be unexpected.
        game.ExpectErrors("api WaitTimeout");
    });

    /// <summary>
    /// Each case misses one condition by one: rank 7 with enough gold, then rank 8 with 49,999. The
    /// words must name the condition that is missing.
    /// </summary>
    [Theory]
    [InlineData(7, 50000, "ランク8から")]
    [InlineData(8, 49999, "ゴールドが足りません")]
    public void APlayerWhoCannotFoundAGuildIsToldWhy(int rank, int gold, string words) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft =>
        {
            draft.Player.Rank = rank;
            draft.Player.Gold = gold;
        });
        game.OpenGuild(tab: 3);
        // Taps the middle of the button's place on the screen instead of asking for the button by
        // name.
        game.TapAt(game.Find<GuildCreatPanel>()!.createBtn.Transform.ScreenRect.Centre);
        game.WaitUntil(() => Told()?.Contains(words) == true);

        // The reason may come as a toast or in a box. A toast goes first, and null means that
        // nothing has been told yet, so the wait goes on.
        static string? Told() => Toast.Current?.words.Value ?? MessageBoxManage.GetInstance().showData?.msg;
    });

    /// <summary>
    /// The guild has 30 places and 29 members, so there is room for one of the three applicants.
    /// </summary>
    [Fact]
    public void ApplicantsAreTakenWhileThereIsRoom() => InTown(draft => Clubs.Lead(draft, members: 29, applicants: 3), game =>
    {
        var badge = game.OpenGuild(tab: 3).guildTabBtnsList[2].messages.Owner;
        Assert.Equal("3", badge.GetInTree<Text>()!.Value);

        // The double tap must take in only one applicant, leaving two forms and 30 members. A
        // second request would either take in another or bring up the refusal too early.
        game.Tap("applyBtn#1", times: 2);
        game.Wait(1);
        game.Tap("applyBtn#1");
        game.Answer("guildCountMax");
        Assert.Equal(("2", 2, 30), (badge.GetInTree<Text>()!.Value, game.All<GuildMemberApply>().Count(), Own.memberCount));

        for (var left = 2; left > 0; left--)
        {
            // The first form is refused each time, as the next one moves up after it. When none is
            // left the badge must be hidden and not show 0.
            game.Tap("refuseBtn#1");
            game.Wait(1);
        }

        Assert.True(!badge.IsActive && game.Shows(LanguageManager.Get("guildNoApplicants")));
    });

    [Fact]
    public void AWithdrawnApplicationGoesAtOnceAndOthersStay() => InTown(draft => Clubs.Lead(draft, 5, applicants: 3), game =>
    {
        var tab = game.OpenGuild(tab: 3).guildTabBtnsList[2];
        game.WaitUntil(() => game.All<GuildMemberApply>().Count() == 3);
        // The places are measured only once the list is at rest. They are compared with those
        // after the withdrawal.
        game.Wait(1);
        var places = game.All<GuildMemberApply>().Select(form => form.Transform.Position).ToList();

        game.Arrange(draft =>
        {
            var guild = draft.Get<Guilds>().GuildIdOf(draft.Player.Id);
            var applications = draft.Get<GuildApplications>();
            applications.Cancel(applications.ApplicantsOf(guild)[0].Id, guild);
        });
        game.WaitUntil(() => tab.messages.Owner.GetInTree<Text>()!.Value == "2");
        game.Wait(1);
        // The withdrawn form is emptied but keeps its place, so the forms below do not move up
        // under the player's finger.
        Assert.Equal([false, true, true], game.All<GuildMemberApply>().Select(form => form.sheet.Owner.IsActive));
        Assert.Equal(places, game.All<GuildMemberApply>().Select(form => form.Transform.Position));
    });

    [Fact]
    public void ANewMemberALeavingOneAndANewMasterShowAtOnce() => InTown(draft => Clubs.Join(draft, "夜ふかし番組部"), game =>
    {
        game.OpenGuild(tab: 2);
        // The player joined last, so the one before the last is another member. The first is the
        // master, which makes the second a possible heir.
        var last = Own.guildMembers[^2];
        var heir = Own.guildMembers[1];
        game.Tap(() => game.All<GuildMasterShowMemberItem>().Single(tile => tile.member == last), "their mirror");
        game.WaitForText(last.motto);
        // The member goes while their card is open. The count must fall from 11 to 10, and both
        // the tile and the card have to disappear.
        Change((guilds, guild) => guilds.Remove(guild, last.playerId));
        game.WaitUntil(() => Own.memberCount == 10);
        Assert.DoesNotContain(game.All<GuildMasterShowMemberItem>(), tile => tile.member.playerId == last.playerId);
        Assert.Null(game.Find<MemberMemberItemDetail>());

        game.Tap("tabBtn01");
        game.WaitForText("10人/30人");
        // The same member joins again, this time with the info panel open, so the panel must
        // follow the change within a second.
        Change((guilds, guild) => guilds.Join(game.Server.Get<PlayerStore>().Get(last.playerId), guild.Id));
        game.WaitForText("11人/30人", seconds: 1);
        game.Arrange(draft => draft.Get<GuildLeadership>().Appoint(Own.leaderPlayerId, Own.societyId, heir.playerId));
        game.WaitUntil(() => game.Find<GuildInfoPanel>()!.master.playerName!.Value == heir.name, seconds: 1);

        // Looks up the player's guild anew for each change and works on it through Arrange, so the
        // client hears of it as it would of another player's act.
        void Change(Action<Guilds, Guild> change) =>
            game.Arrange(draft => change(draft.Get<Guilds>(), draft.Get<Guilds>().GuildOf(draft.Player.Id)!));
    });

    [Fact]
    public void EachCardExpelsItsOwnMemberAndAHeirTakesOver() => InTown(draft => Clubs.Lead(draft, members: 5), game =>
    {
        game.OpenGuild(tab: 2);
        var names = Own.guildMembers.ConvertAll(member => member.name);
        game.Tap("GuildMasterShowMemberItem#1");
        game.Wait(0.5);
        // The first card is the player's own. It must offer no removal, even after this method has
        // been called on it directly.
        game.Find<MemberMemberItemDetail>()!.InstateSubMasterClick();
        Assert.False(game.CanTap("removeBtn"));
        Expel("GuildMasterShowMemberItem#2", names[1]);
        // After the first expulsion tile 2 shows names[2], and the list holds names 0, 2, 3 and 4.
        // Its third row is therefore names[3], although the index in names looks like the fourth.
        game.Tap("GuildMasterShowMemberItem#2");
        game.Tap("listBtn");
        Expel("moreBtn#3", names[3]);
        Assert.Equal([names[0], names[2], names[4]], game.All<GuildMemberNormal>().Select(row => row.member.name));
        game.Tap("mirrorsBtn");
        Assert.Equal([names[0], names[2], names[4]], game.All<GuildMasterShowMemberItem>().Select(tile => tile.member.name));

        // Three members are left, so the third tile is names[4], who becomes master. The player
        // must then have the tabs of a plain member.
        game.Tap("GuildMasterShowMemberItem#3");
        game.Tap("instateMasterBtn");
        game.Answer("shifoujianggonghuiweituogeigaichengyuan");

        game.WaitForControl("guildExitBtn");
        Assert.Equal((AsMember, Own.leaderPlayerId), (game.GuildTabs, game.Find<GuildInfoPanel>()!.mainUnitItem.data!.playerId));

        void Expel(string member, string name)
        {
            game.Tap(member);
            game.Tap("removeBtn");
            game.WaitForBox("shifouyaoshanchugonghuichengyuan");
            // The box has to show the member whose card was used. A card that had kept its former
            // member would be found out here, before anyone is expelled.
            Assert.Equal(name, game.All<MessageBox>().Single().Owner.GetInTree<PlayerPlate>()!.playerName!.Value);
            game.Answer("shifouyaoshanchugonghuichengyuan");
            game.Wait(0.5);
        }
    });

    [Fact]
    public void AnEditShowsAtOnceAndDisbandingCountsDown() => InTown(draft => Clubs.Lead(draft, 2, applicants: 1), game =>
    {
        game.OpenGuild();
        game.Tap("guildEditBtn");
        // Four characters are too few for the message. The refusal must leave the form open, so
        // that it can be mended and saved.
        game.Type("guildMessage/input", "みじかい");
        game.Tap("saveBtn");
        game.Answer("gonghuixiaoxizishubufu");
        game.Type("guildMessage/input", "今夜は二十一時からです");
        foreach (var control in (string[])["autoAcceptOn", "guildSystemBtn", "saveBtn"]) game.Tap(control);
        game.WaitForControl("guildEditBtn");
        Assert.True(game.Shows("今夜は二十一時からです") && game.Shows("自動受付") && game.Shows("ガンガン行く"));

        game.Tap("guildEditBtn");
        game.Tap("disbandBtn");
        game.Answer("shifouquerenjieshangonghui");
        game.WaitForText("2026-04-01 19:10:");
        // One application is still there when the guild is set to end, but nobody can be taken in
        // any more. The badge must go, and the tab shows a notice and an empty list.
        Assert.False(game.Find<GuildControl>()!.guildTabBtnsList[2].messages.Owner.IsActive);
        game.Tap("tabBtn03");
        game.Answer("gonghuizhengzaijiesanzhong");
        Assert.True(game.Shows(LanguageManager.Get("guildNoApplicants")));
        game.Tap("tabBtn01");
        game.Tap("guildEditBtn");
        // While the guild is ending, saving is refused, and neither the disband button nor the
        // switch for taking newcomers in can be used.
        game.Tap("saveBtn");
        game.Answer("gonghuizhengzaijiesanzhong");
        Assert.False(game.CanTap("disbandBtn") || game.CanTap("autoAcceptOff"));

        game.Wait(590);
        game.Answer("guildExited");
        game.WaitForControl("side/guildBtn");
        // Both traces of the guild must be gone from the client: the id at the player and the
        // guild's own data.
        Assert.Equal((0, null), (DataManage.Player.societyId, DataManage.GetInstance().guildInfo));
    });

    [Fact]
    public void TwoPlayersBefriendShareAGuildTalkAndPart() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // Joins a second client to the same server. What stands inside yuki.Do is played on that
        // client, and there DataManage gives the other player's data.
        var yuki = game.Join(Prepared.MidGame, "ユウキ");
        game.OpenFriends(tab: 2);
        game.ApplyAsFriend("ユウキ");
        game.PressBack();
        yuki.Do(other =>
        {
            other.OpenFriends(tab: 3);
            other.Tap("btnAgree");
            other.Tap("MessageBox/enterBtn");
            other.WaitUntil(() => DataManage.GetInstance().friendList.Count == 1);
            // Gives the notices about the new friendship time to come up. However many there are,
            // the loop closes them, so that none covers the next steps.
            other.Wait(1);
            while (other.CanTap("MessageBox/enterBtn")) other.Tap("MessageBox/enterBtn");
            other.PressBack();
        });

        game.OpenGuild(tab: 3);
        game.FoundGuild("夜の波");
        yuki.Do(other =>
        {
            other.OpenGuild(tab: 2);
            other.ApplyToGuild("夜の波");
            other.Tap("backBtn");
        });
        // The founder has to accept the application before the other client can show the member's
        // screen, so the steps must stay in this order.
        game.Tap("tabBtn03");
        game.Tap("applyBtn");
        yuki.Do(other => other.WaitForControl("guildExitBtn"));

        game.OpenChat();
        yuki.Do(other =>
        {
            other.OpenChat();
            other.SayInChat("みなさん、こんばんは");
            other.Tap("btnSociety");
            other.SayInChat("入れてくれてありがとう");
            foreach (var control in (string[])["btnPrivate", "btnShowFriendList", "btnMsg"]) other.Tap(control);
            other.SayInChat("ないしょの話");
        });
        (string, string)[] said = [("btnSociety", "ありがとう"), ("btnPrivate", "ないしょ"), ("btnAll", "こんばんは")];
        // The lines were sent to all, to the guild and to the friend, and are looked for in
        // another order. Each must turn up under its own tab.
        foreach (var (tab, words) in said)
        {
            game.Tap(tab);
            game.WaitUntil(() => game.ChatLines.Exists(line => line.Contains(words)));
        }

        game.PressBack();
        game.Tap("tabBtn02");
        game.WaitForText("入れてくれてありがとう");
        game.Tap("GuildMasterShowMemberItem#2");
        game.Tap("removeBtn");
        game.Answer("shifouyaoshanchugonghuichengyuan");
        game.WaitUntil(() => Own.memberCount == 1);
        // Leaves the tab and returns to it. The words of the expelled member must still be there
        // for those who stay.
        foreach (var tab in (string[])["tabBtn01", "tabBtn02"]) game.Tap(tab);
        game.WaitForText("入れてくれてありがとう");

        yuki.Do(other =>
        {
            other.WaitUntil(() => DataManage.Player.societyId == 0);
            // For the one who was expelled the guild's talk is emptied at once, but the notice
            // comes only when the chat is closed.
            Assert.Empty(DataManage.GetInstance().chatData.SocietyList);
            other.Tap("Chat/btnClose");
            other.Answer("niyijingbeigonghuitichu");
            other.WaitForControl("way");
        });
        // Read on the first client: losing the guild must not end the friendship.
        Assert.True(DataManage.GetInstance().isFriend(yuki.Account.PlayerId));
    });
}
