/*
 * Declares the guild's stops by the player's part in it: without a guild, founding one, as a
 * member and as its master. The part is set in the draft, through Clubs, and the screen is then
 * opened by the same button. Each group has one or two base stops, such as "guild" and
 * "guild-full", from which the others go on by From. HearTalk adds chat lines where the member
 * list should show them.
 */
namespace Yorunami.Tour;

public sealed class GuildStops : IStops
{
    /// <summary>
    /// The button at home that opens the guild screen, and the one that confirms a question box.
    /// Yes comes last in an action, after the button that raises the question.
    /// </summary>
    private const string Door = "side/guildBtn", Yes = "enterBtn";

    public IEnumerable<Stop> Stops => [.. WithoutGuild, .. Founding, .. AsMember, .. AsMaster];

    /// <summary>
    /// "guild-waiting" adds an application to the draft of "guild-none", so the same screen shows a
    /// pending request that can be cancelled. "guild-of-friend" comes in from the friends list
    /// instead and relies on "item_2" there having a guild.
    /// </summary>
    private static IEnumerable<Stop> WithoutGuild =>
    [
        Stop.At<GuildNotEnterInfoPanel>("guild-none").InTown().Tap(Door).Drawn("guild-create"),
        Stop.At<GuildNotEnterInfoPanel>("guild-waiting").From("guild-none").Arranged(draft => Clubs.ApplyTo(draft, "猫の集会"))
            .Drawn("guild-search").Sends("cancel", "cancleApplyBtn", Yes),
        Stop.At<GuildSearchPanel>("guild-search").From("guild-none").Tap("way").Sends("refresh", "refreshBtn")
            .Moves("scroll", game => game.Drag("GuildInfoItem#3", new Vector2(0, 250), flings: true)),
        Stop.At<GuildSearchPanel>("guild-search-found").From("guild-search").Type("searchKeyInput", "猫").Tap("searchBtn")
            .Drawn("guild-search"),
        Stop.At<GuildSearchPanel>("guild-search-nothing").Tap(Door, "tabBtn02", "searchBtn").Drawn("guild-search"),
        Stop.At<GuildItemDetailDlg>("guild-detail").From("guild-search-found").Tap("searchResultContainer/GuildInfoItem")
            .Sends("apply", "applyGuildBtn", Yes),
        Stop.At<GuildItemDetailDlg>("guild-detail-members").From("guild-detail").Tap("showMemberBtn").Drawn("guild-detail"),
        Stop.At<GuildItemDetailDlg>("guild-of-friend").From("friends").Tap("item_2/btnGuild").Drawn("guild-detail"),
    ];

    /// <summary>
    /// The form is filled in once in "guild-create" and reused. "guild-create-cost" types a new
    /// message over the first and goes as far as the question about the cost; the confirming tap is
    /// kept for the action "found".
    /// </summary>
    private static IEnumerable<Stop> Founding =>
    [
        Stop.At<GuildCreatPanel>("guild-create").Tap(Door, "tabBtn03").Type("guildName", "夜食放送部")
            .Type("guildInfo/input", "夜中におなかがすく人の集まりです。レイドのあとは、みんなで一杯どうぞ。")
            .Type("guildMessage/input", "はじめまして").Sends("name", "checkGuildNameBtn"),
        Stop.At<GuildIconSelectPopup>("guild-create-icon").From("guild-create").Tap("guildIconBtn").Drawn("guild-create"),
        Stop.At<MessageBox>("guild-create-cost").From("guild-create").Type("guildMessage/input", "はじめまして。どうぞよろしく。")
            .Tap("createBtn").Drawn("guild-create").Sends("found", Yes),
    ];

    /// <summary>
    /// Joins an existing guild as an ordinary member. The card and the profile follow each other,
    /// so both depend on "GuildMasterShowMemberItem#1" being someone with a profile to open.
    /// </summary>
    private static IEnumerable<Stop> AsMember =>
    [
        Stop.At<GuildControl>("guild-member").InTown().Arranged(draft => Clubs.Join(draft, "夜ふかし番組部")).Tap(Door).Drawn("guild")
            .Sends("withdraw", "guildExitBtn", Yes),
        Stop.At<MemberMemberItemDetail>("guild-member-card").From("guild-member").Tap("tabBtn02", "GuildMasterShowMemberItem#1")
            .Drawn("guild-members"),
        Stop.At<GuildMemberMemberItemDetail>("guild-member-profile").From("guild-member-card").Tap("profileBtn")
            .Drawn("guild-detail").Sends("befriend", "addFriendBtn"),
        Stop.At<GuildActivtyPanel>("guild-activity").From("guild-member").Tap("tabBtn04").Drawn("guild-search"),
    ];

    /// <summary>
    /// Two drafts feed this group: "guild" with 24 members and 4 applicants, and "guild-full" with
    /// 30 members and no applicants asked for. That is why "guild-requests" builds on the first,
    /// where it needs applicants to accept and refuse, and "guild-requests-none" on the second.
    /// </summary>
    private static IEnumerable<Stop> AsMaster =>
    [
        Stop.At<GuildControl>("guild").InTown().Arranged(draft => Clubs.Lead(draft, members: 24, applicants: 4)).Tap(Door)
            .Moves("tab", "tabBtn02"),
        Stop.At<GuildControl>("guild-full").InTown().As(Prepared.Full).Arranged(draft => Clubs.Lead(draft, 30, isWordy: true))
            .Tap(Door).Drawn("guild"),
        Stop.At<GuildControl>("guild-disbanding").From("guild").Arranged(Clubs.Disband).Drawn("guild"),
        Stop.At<GuildInfoEditorDlg>("guild-edit").From("guild").Tap("guildEditBtn").Drawn("guild-create")
            .Sends("save", "saveBtn").Sends("disband", "disbandBtn", Yes),
        Stop.At<GuildInfoEditorDlg>("guild-edit-full").From("guild-full").Tap("guildEditBtn").Drawn("guild-create"),
        Stop.At<GuildItemDetailDlg>("guild-detail-full").From("guild-full").Tap("tabBtn04", "searchBtn", "GuildInfoItem#1")
            .Drawn("guild-detail"),
        Stop.At<MemberMemberItemDetail>("guild-members").From("guild").Tap("tabBtn02").Do(HearTalk)
            .Tap("GuildMasterShowMemberItem#2").Sends("expel", "removeBtn", Yes).Sends("appoint", "instateMasterBtn", Yes),
        Stop.At<GuildMasterMemberListPanel>("guild-members-full").From("guild-full").Tap("tabBtn02").Do(HearTalk)
            .Drawn("guild-members")
            .Moves("scroll", game => game.Drag("GuildMasterShowMemberItem#10", new Vector2(0, 250), flings: true)),
        Stop.At<MasterMemberItemDetail>("guild-members-list").From("guild-full").Tap("tabBtn02", "listBtn", "moreBtn#2")
            .Drawn("guild-members").Moves("scroll", game => game.Drag("moreBtn#4", new Vector2(0, 250), flings: true)),
        Stop.At<GuildMasterApplicationPanel>("guild-requests").From("guild").Tap("tabBtn03")
            .Sends("accept", "applyBtn#1").Sends("refuse", "refuseBtn#2"),
        Stop.At<GuildMasterApplicationPanel>("guild-requests-none").From("guild-full").Tap("tabBtn03").Drawn("guild-requests"),
    ];

    // Has members say something in the guild's chat, if nobody has yet.
    private static void HearTalk(Journey game)
    {
        // A single line is enough to return, so a second call on the same game neither doubles the
        // talk nor posts the event.
        if (DataManage.GetInstance().chatData.SocietyList.Count > 0) return;
        // The guild's data must have arrived, so the stops call this only after the guild screen
        // is open.
        var members = GuildManager.instance.mineGuildInfo!.guildMembers;
        // One line each of a stamp, a gained unit in the chat's own notation, a text with a break
        // in thought and a longer text, so the list shows how it treats different contents.
        string[] lines = ["#sse", "unitID:200711,discID:-1", "すみません残業です……22時には", "今夜のレイド、21時からでお願いします！"];
        foreach (var (turn, line) in lines.Index())
        {
            // Hands out the lines from the fourth member back to the first: turn 0 goes to
            // members[3], turn 3 to members[0]. The guild needs at least four members, or the
            // index is out of range.
            var speaker = members[lines.Length - 1 - turn];
            // Written straight into the client's chat data, so the sender's details must be copied
            // from the member by hand. The type SOCIETY marks the line as guild talk, which the
            // check at the top counts.
            DataManage.GetInstance().chatData.addChatInfo(new ChatItemInfo
            {
                targetMsgType = ChatType.TargetMessageType.SOCIETY, senderID = speaker.playerId, playerName = speaker.name,
                senderGender = speaker.gender, senderSnsIconUrl = speaker.snsIconUrl, content = line,
                creatTime = GlobalManager.GetInstance().NowTotaMilillisecond,
            });
        }

        // Adding lines to the data is followed by one event after the last of them, so that
        // listeners find all four when they react.
        EngineEventManager.Post(EngineEventType.CHAT_GET_NEW_MESSAGE);
    }
}
