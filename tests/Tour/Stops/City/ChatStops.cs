/*
 * Declares the chat's stops: the public room, guild and private talk, profiles opened from a line,
 * and the small ticker on other screens. Lines come from different sides: the player says them,
 * bystanders are heard through the journey, the server delivers a private one, and FillRoomAtOnce
 * writes straight into the client's chat data. Helpers given to Arranged shape the draft, while
 * those given to Before and Do act on the running game.
 */
using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.Tour;

public sealed class ChatStops : IStops
{
    /// <summary>
    /// Ten characters long. It serves as speaker, friend and search text, so one constant keeps the
    /// heard name and the tapped name equal.
    /// </summary>
    private const string LongestName = "あんこ増量中のおみせ";

    public IEnumerable<Stop> Stops =>
    [
        Stop.At<ChatControl>("chat-opened").Drawn("chat").Tap("ChatBtn")
            .Sends("line", game => game.SayInChat("こんばんは"))
            .Sends("room", game => game.ChooseRoom(3)),
        Stop.At<ChatControl>("chat").From("chat-opened").Do(Converse).Tap("Stamp#12").Type("chatInputText", "おやすみなさ").Once(),
        Stop.At<ChatControl>("chat-full").Drawn("chat").Before(FillRoomAtOnce).Tap("ChatBtn")
            .Moves("scroll", game => game.Drag(new Vector2(640, 400), new Vector2(640, 120), flings: true))
            .Moves("line", game => game.HearInRoom("ミケ", "もう一行 #lau"))
            .Moves("tabs", "btnSystem", "btnAll"),
        Stop.At<ChatControl>("chat-official").Drawn("chat").From("chat-opened").InTown().Tap("btnSystem")
            .Sends("refresh", "btnRefresh"),
        Stop.At<ChatControl>("chat-rooms").Drawn("chat").From("chat-opened").Tap("btnChannel/field").Once(),
        Stop.At<ChatControl>("chat-guild").Drawn("chat").Arranged(FoundGuild).Tap("ChatBtn", "btnSociety")
            .ByHand(game => game.SayInChat("21時から行きます")).Once(),
        Stop.At<ChatControl>("chat-private").Drawn("chat").Before(MakeFriends).Tap("ChatBtn", "btnPrivate")
            .Sends("line", game =>
            {
                // The stamp goes into the input first, so that it is sent together with the text
                // that follows.
                game.Tap("ImageLable/Stamp");
                game.SayInChat("どういたしまして");
            }),
        Stop.At<ChatFriendListControl>("chat-friends").From("chat-private").Tap("btnShowFriendList"),
        Stop.At<ChatControl>("chat-phrases").Drawn("chat").From("chat-opened").Tap("btnSettingText", "=ありがとう！"),
        Stop.At<ChatCheckPlayerInfo>("chat-profile").Drawn("friend-profile").From("chat-private").Tap("=ソラ"),
        Stop.At<ChatCheckPlayerInfo>("chat-stranger").Drawn("friend-profile").From("chat-opened")
            .Do(game => HearOnce(game, LongestName, "はじめまして")).Tap("=" + LongestName)
            .Sends("apply", "btnFriendRequest", "MessageBox/enterBtn"),
        Stop.At<ChatCheckPlayerInfo>("chat-profile-listed").Drawn("friend-profile").Before(MakeFriends).Do(ShowFriendInLobby),
        Stop.At<DiskCommonInfoControl>("chat-disc").From("chat-opened")
            .Do(game => HearOnce(game, "K", "", new GainNotice(GainNotice.None, RareDisc.id)))
            .ByHand(game => game.Tap("=★5" + RareDisc.name)),
        Stop.At<MiniChat>("chat-ticker").Drawn("home").Do(game => game.HearInRoom("ソラ", "今夜のレイド、21時からで #sni"))
            .OneWay().Restless(),
        Stop.At<MiniChat>("chat-ticker-narrow").Drawn("team").From("team")
            .Do(game => game.HearInRoom(LongestName, "今夜のレイド、21時からでお願いします")).OneWay().Restless(),
        Stop.At<MiniChat>("chat-announcement").Drawn("home").Arranged(FoundGuild).Do(AnnounceMainUnit).OneWay().Restless(),
    ];

    /// <summary>
    /// Looked up at each use. "chat-disc" uses it for the notice and again for the label it taps,
    /// and both find the same disc as long as the master data stays the same. Without a disc of
    /// rarity 5 or more, First throws.
    /// </summary>
    private static MDisc RareDisc => MasterDataManage.GetMasterDataList<MDisc>()!.First(disc => disc.rarity >= 5);

    // Opens the profile of a friend who waits for a match, with only what a list knows about them.
    private static void ShowFriendInLobby(Journey game)
    {
        // The friend must exist already, which is why the stop runs MakeFriends in Before.
        var friend = ChatPlayerInfo.Of(FriendManager.Instance.getFriendByName("ソラ")!);
        // The with expression makes a changed copy of the card, so the card that was there before
        // keeps its status.
        friend.Card = friend.Card with { Status = PlayerStatus.ONLINE_PVP_WAITING };
        PVPUIManager.GetInstance().ChangePlayerStatus(friend.status);
        ChatCheckPlayerInfo.OpenFor(friend);
    }

    private static void AnnounceMainUnit(Journey game)
    {
        // The room's ID is above zero only once the player is in a room, and the message needs a
        // room to go to.
        game.WaitUntil(() => DataManage.GetInstance().chatData.roomID > 0);
        ChatManager.sendSystemMessage(DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId)!.mUnitId, -1, "");
    }

    // Has a player say something in the room, unless they have spoken there already.
    private static void HearOnce(Journey game, string speaker, string text, GainNotice? gain = null)
    {
        // The check goes by name and not by text: a speaker already in the list says nothing more,
        // not even a gain notice. This keeps a repeated visit from adding the same line again.
        if (!DataManage.GetInstance().chatData.ChatNormalList.Exists(line => line.playerName == speaker))
            game.HearInRoom(speaker, text, gain);
    }

    /// <summary>
    /// Plays a talk whose order matters, as the lines answer each other: K complains, K gains a
    /// five-star unit, and the others congratulate. It mixes plain text, a notice, stamps and a
    /// private line, so that one picture shows these kinds together.
    /// </summary>
    private static void Converse(Journey game)
    {
        var rare = MasterDataManage.GetMasterDataList<MUnit>()!.First(unit => unit.StarLevel == 5);
        game.HearInRoom("K", "52日目。まだ来ない");
        // The text stays empty because the notice is the content. The unit comes first and the
        // disc second, so None here means no disc; "chat-disc" does the reverse.
        game.HearInRoom("K", "", new GainNotice(rare.id, GainNotice.None));
        game.HearInRoom("ミケ", "＞K おめでとう！！ 前ふりが短すぎる");
        game.SayInChat("おめでとう！#hap");
        game.HearInRoom("たけぞう62", "今日はここまでにします。みなさん、おやすみなさい。また、この周波数で");
        game.HearInRoom("ソラ", "#stw");
        game.HearPrivately("ソラ", "さっきは、いいねをありがとうございました");
    }

    // Fills the room with lines as soon as the player is in it.
    private static void FillRoomAtOnce(Journey game)
    {
        const string stamps = "#lau#ske#oct#pla#kin#hap";
        // Seven characters repeated 20 times make a line of 140, long enough to wrap.
        var longText = string.Concat(Enumerable.Repeat("ことばが続く。", 20));
        // Before runs when there is no room yet, so the check is repeated every frame until there
        // is one. Later frames only top the list up if it has fallen below the limit.
        game.EveryFrame(() =>
        {
            var chat = DataManage.GetInstance().chatData;
            // Ends only because each added line raises the count of ChatNormalList, which needs
            // the target type ALL. Counts 0, 3 and 6 give stamps, those between give the long
            // text.
            while (chat.roomID > 0 && chat.ChatNormalList.Count < ChatData.MAX_CHAT_COUNT)
            {
                chat.addChatInfo(new ChatItemInfo
                {
                    targetMsgType = ChatType.TargetMessageType.ALL, playerName = LongestName,
                    content = chat.ChatNormalList.Count % 3 == 0 ? stamps : longText,
                });
            }
        });
    }

    private static void MakeFriends(Journey game)
    {
        Array.ForEach(["ミケ", "K", LongestName, "はと時計", "もち米", "ねぎま"], name => game.BefriendBystander(name));
        // Kept apart from the other six because the private message below needs its sender.
        var sora = game.BefriendBystander("ソラ");
        // Sent on the server, so it reaches the client as a real message and gives the private tab
        // a talk with ソラ to show.
        game.Server.Do(() => game.Server.Get<Chat>().SayPrivately(sora, game.Account.PlayerId, "さっきは、いいねをありがとう！"));
    }

    /// <summary>
    /// Makes the player the founder, so they belong to a guild and its chat tab has something to
    /// open.
    /// </summary>
    private static void FoundGuild(Draft draft) => draft.Get<Guilds>().Create(
        draft.Player, "夜ふかし研究会", new GuildCharter("GuildIcon01", 1, true, "眠れない人の部室です。", "今夜のレイドは21時からです。"));
}
