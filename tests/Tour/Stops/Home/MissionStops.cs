/*
 * Lists the tour's stops for missions, the present box and the login bonus cards. Stops joins
 * three lists, and an entry ties a view type to a name, a prepared player and the taps that bring
 * the view up. From and Drawn refer to stops by name, so renaming one means changing the strings
 * that mention it, here and in other lists: presents-help, for instance, is drawn as info-pages.
 */
namespace Yorunami.Tour;

public sealed class MissionStops : IStops
{
    /// <summary>
    /// An item's id, passed with MResourceType.Item and an amount of 1 to open the single reward
    /// box directly, without taking a present.
    /// </summary>
    private const int PlatinumPostcard = 30006;

    public IEnumerable<Stop> Stops => [.. Missions, .. Presents, .. Bonuses];

    /// <summary>
    /// missions-claimed presses the same button that missions-daily sends as its claim, then waits
    /// 1 before it drags the fourth item, so that the list is back in view when the drag begins.
    /// </summary>
    private static IEnumerable<Stop> Missions =>
    [
        Stop.At<MissionControl>("missions").Arranged(Daybook.HaveABusyDay).Tap("TaskBtn").Moves("tab", "ButtonUsually"),
        Stop.At<MissionControl>("missions-new").As(Prepared.PastTutorial).Tap("TaskBtn").Drawn("missions"),
        Stop.At<MissionControl>("missions-achievements").From("missions").Tap("ButtonUsually").Drawn("missions-all")
            .Moves("scroll", game => game.Drag("MissionItem#4", new Vector2(0, 300), flings: true)),
        Stop.At<MissionDialogueControl>("missions-all").From("missions-achievements").Tap("MissionItem#1")
            .Sends("claim", "MissionDialogue/Button"),
        Stop.At<MissionDialogueControl>("missions-daily").From("missions").Tap("MissionItem#1").Drawn("missions-all")
            .Sends("claim", "MissionDialogue/Button"),
        Stop.At<MissionDialogueControl>("missions-under-way").From("missions").Tap("MissionItem#3").Drawn("missions-all"),
        Stop.At<MissionControl>("missions-claimed").From("missions-daily").Tap("MissionDialogue/Button")
            .ByHand(game => game.Wait(1)).ByHand(game => game.Drag("MissionItem#4", new Vector2(0, 300)))
            .Drawn("missions").Once(),
    ];

    /// <summary>
    /// The likes are on the second tab, so presents-likes needs tabBtn01 after PresentBtn, while
    /// presents-no-likes reaches that tab from the empty box.
    /// </summary>
    private static IEnumerable<Stop> Presents =>
    [
        Stop.At<PresentBox>("presents").Arranged(Daybook.GetMailOfEveryKind).Tap("PresentBtn").Sends("one", "GetBtn#1"),
        Stop.At<PresentBox>("presents-many").Arranged(draft => Daybook.GetMails(draft, 200)).Tap("PresentBtn").Drawn("presents")
            .Moves("page", "rightBtn"),
        Stop.At<PresentBox>("presents-none").Arranged(Daybook.EmptyTheBox).Tap("PresentBtn").Drawn("presents"),
        Stop.At<PresentBox>("presents-no-likes").From("presents-none").Tap("tabBtn01").Drawn("presents"),
        Stop.At<PresentBox>("presents-likes").Arranged(draft => Daybook.GetLikes(draft, 4)).Tap("PresentBtn", "tabBtn01")
            .Drawn("presents").Sends("one", "GetBtn#1").Sends("all", "GetAllBtn"),
        Stop.At<MessageBox>("presents-use").From("presents").Tap("=使う").Sends("use", "enterBtn"),
        Stop.At<CommonWebView>("presents-help").From("presents").Tap("TipBtn").Drawn("info-pages"),
        Stop.At<PropRewardBox>("presents-received").From("presents").Tap("GetAllBtn").Once(),
        Stop.At<PropRewardBox>("presents-no-room").From("presents-received").As(Prepared.Full).Tap("enterBtn").Once(),
        Stop.At<SinglePropRewardBox>("presents-single")
            .Do(_ => SinglePropRewardBox.OpenFor(PlatinumPostcard, MResourceType.Item, 1)),
    ];

    /// <summary>
    /// The first two cards differ in daysOfMonth, 10 against 26, and keep special at 7. The other
    /// two pass equal numbers, 4 and 4 or 1 and 1, and expect the special view instead.
    /// </summary>
    private static IEnumerable<Stop> Bonuses =>
    [
        Card<LoginBonusControl>("login-bonus", Prepared.MidGame, draft => Daybook.ComeBack(draft, daysOfMonth: 10, special: 7)),
        Card<LoginBonusControl>("login-bonus-full", Prepared.Full, draft => Daybook.ComeBack(draft, daysOfMonth: 26, special: 7)),
        Card<LoginBonusSpecailControl>("login-bonus-special", Prepared.MidGame, draft => Daybook.ComeBack(draft, 4, special: 4)),
        Card<LoginBonusSpecailControl>("login-bonus-beginner", Prepared.PastTutorial,
            draft => Daybook.ComeBack(draft, 1, special: 1)),
    ];

    /// <summary>
    /// StopsAtNotices is set before the tap, because the tap closes the notice's web view and needs
    /// it to be open still. PutAwayBonusCards then clears the cards when the tour leaves.
    /// </summary>
    private static Stop Card<TView>(string name, Prepared player, Action<Draft> arrange) where TView : BonusCardView =>
        Stop.At<TView>(name).As(player).Arranged(arrange).Before(game => game.StopsAtNotices = true).Tap("CommonWebView/btnClose")
            .Drawn("login-bonus").After(3).Once().LeftBy(game => game.PutAwayBonusCards());
}
