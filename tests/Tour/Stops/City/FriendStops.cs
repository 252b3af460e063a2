/*
 * Declares the stops of the friends screen: the list, profiles, removal, search, requests and
 * invitations. Most branch from "friends", whose draft KnowPeople fills, or from "friends-none",
 * which leaves the draft as it is to show the empty state. Deeper stops follow by From, such as
 * "friend-search-apply" from "friend-search" from "friend-search-start".
 */
namespace Yorunami.Tour;

public sealed class FriendStops : IStops
{
    /// <summary>
    /// "friends" is also the start of a stop in GuildStops, which taps its "item_2", so a change to
    /// its people or their order matters there too.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<FriendUIControl>("friends").InTown().Arranged(KnowPeople).Tap("FriendBtn")
            .Moves("like", "item_0/btnPraise").Sends("like", "item_0/btnPraise").Sends("like all", "btnPraiseAll"),
        Stop.At<FriendUIControl>("friends-none").Tap("FriendBtn").Drawn("friends"),
        Stop.At<FriendUIControl>("friends-fifty").InTown().As(Prepared.Full).Arranged(Neighbours.BefriendFifty).Tap("FriendBtn")
            .Drawn("friends").Moves("scroll", game => game.Drag("item_3/window", new Vector2(0, -300), flings: true)),
        Stop.At<ChatCheckPlayerInfo>("friend-profile").From("friends").Tap("item_0/window"),
        Stop.At<FriendUIControl>("friends-tidy").From("friends").Tap("btnRemoveSwitch").Drawn("friends"),
        Stop.At<MessageBox>("friends-remove").From("friends-tidy").Tap("item_0/btnRemove").Drawn("friends")
            .Sends("remove", "enterBtn"),
        Stop.At<FriendUIControl>("friend-search-start").From("friends").Tap("tabBtn02").Drawn("friend-search")
            .Sends("refresh", "btnRefresh"),
        Stop.At<FriendUIControl>("friend-search").From("friend-search-start").Type("textInput", "みかん").Tap("btnOk"),
        Stop.At<FriendUIControl>("friend-search-nobody").From("friends-none").Tap("tabBtn02").Type("textInput", "だれか")
            .Tap("btnOk").Drawn("friend-search"),
        Stop.At<MessageBox>("friend-search-apply").From("friend-search").Tap("searchedArea/btnApply").Drawn("friend-search")
            .Sends("apply", "enterBtn"),
        Stop.At<FriendUIControl>("friend-requests").From("friends").Tap("tabBtn03")
            .Sends("accept", "btnAgree", "enterBtn").Sends("refuse", "btnDisagree", "enterBtn")
            .Sends("withdraw", "btnCancelApply", "enterBtn"),
        Stop.At<FriendUIControl>("friend-requests-none").From("friends-none").Tap("tabBtn03").Drawn("friend-requests"),

        // No button leads to it.
        Stop.At<messageBoxCheckFriendControl>("friend-requests-box").From("friend-requests").Drawn("friend-requests")
            .Do(game => FriendApplyControl.onBtnAgreeClick(game.WaitFor<FriendAddItemControl>())),
        Stop.At<FriendUIControl>("friend-invitations").Before(game => game.SwitchInvitationsOn()).Do(HaveInvitedFour)
            .Tap("FriendBtn", "tabBtn04").Drawn("friend-requests"),
    ];

    /// <summary>
    /// Covers each relation the screen can show. Of the ten friends two are liked already, which
    /// leaves eight for the "like" and "like all" actions.
    /// </summary>
    private static void KnowPeople(Draft draft)
    {
        Neighbours.Befriend(draft, "ソラ", "ゆずこしょう", "はと時計", "台車", "洗濯日和", "星のおかわり", "ヨルナミ放送局", "ミケ", "るりるり", "ねぎま");
        // These names must be among the friends made above.
        Neighbours.HaveLiked(draft, "ゆずこしょう", "洗濯日和");
        // The two incoming requests give "accept" and "refuse" something to act on; the two
        // outgoing ones below do so for "withdraw".
        Neighbours.BeAskedBy(draft, "ななほし", "上ばき");
        Neighbours.HaveAsked(draft, "終点まで", "まちあかり");
    }

    /// <summary>
    /// Sets the counts in the client's own data, and must do so before the taps open the tab that
    /// reads them. With 4 invited and 3 as the reward received, the two values differ by one.
    /// </summary>
    private static void HaveInvitedFour(Journey game)
    {
        DataManage.Player.invitationCount = 4;
        DataManage.Player.invitationRewardRecived = 3;
    }
}
