/*
 * Lists the stops of the disc screens: wearing, swapping, sorting and selling discs. Most ways
 * branch off from disc-player or from a full list, and add their taps to the steps inherited
 * through From. Choose and Scroll supply the gestures that a fixed control name can't express.
 * Arrangements change the player's discs or units on the server before the game starts, wherever
 * they stand in the chain.
 */
namespace Yorunami.Tour;

public sealed class DiscStops : IStops
{
    private const int Remix = 20008, Loudspeaker = 20010, SkillDisc = 20017, DiscOfAnother = 20002;

    /// <summary>
    /// Many stops share the view DiskControl with the stop before, so the wait for the view can be
    /// met at once. The opening time then gives the change its time, as the 2.6 seconds do at
    /// disc-linked. In disc-list-full, Range(7, 10) counts ten numbers from 7, so the taps go from
    /// DiskItem#7 to DiskItem#16.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<DiskControl>("disc-player").From("unit-detail-discs").Tap("EditBtn").Drawn("disc-equip").Moves("sort", "btnMine"),
        Stop.At<DiskControl>("disc-equip").From("disc-player").Tap("ImageDisk4", "DiskItem#1").Sends("equip", "ButtonEmquip"),
        Stop.At<DiskControl>("disc-linked").From("disc-player").Tap("ImageDisk4").Do(Choose(Remix)).Tap("ButtonEmquip")
            .After(2.6).Drawn("disc-equip").Once(),
        Stop.At<DiskControl>("disc-worn").From("disc-player").Tap("ImageDisk3").Drawn("disc-equip")
            .Sends("take off", "ButtonTakeDown"),
        Stop.At<DiskControl>("disc-refused").From("disc-player").Tap("ImageDisk1").Do(Choose(SkillDisc)).Drawn("disc-equip"),
        Stop.At<MessageBox>("disc-move").From("disc-player").Tap("ImageDisk4")
            .Do(Choose(disc => disc is { mDiscId: DiscOfAnother, IsWorn: true })).Tap("ButtonEmquip")
            .Sends("move", "enterBtn"),
        Stop.At<DiskControl>("disc-locked").From("unit-list")
            .Arranged(draft => draft.Player.MainUnitId = draft.Player.Units[1].Id)
            .Tap("closerBtn", "toDiscsBtn", "ImageDisk4").Drawn("disc-equip"),
        Stop.At<DiskControl>("disc-none").From("disc-player").Arranged(draft => draft.Player.Discs.Clear()).Drawn("disc-equip"),
        Stop.At<UnitAttributeUI>("disc-tab-full").From("unit-list-full").Tap("closerBtn", "DiscBtn").Drawn("unit-detail")
            .Moves("open", "EditBtn"),
        Stop.At<DiskControl>("disc-full").From("disc-tab-full").Tap("EditBtn").Drawn("disc-equip")
            .Moves("scroll", Scroll).Moves("sort", "btnMine").Moves("shop", "btnSale"),
        Stop.At<DiskControl>("disc-shop").From("disc-player").Tap("btnSale").Drawn("disc-list"),
        Stop.At<DiskControl>("disc-list").From("disc-shop").Tap("DiskItem#16", "DiskItem#6", "DiskItem#12", "DiskItem#14"),
        Stop.At<DiskControl>("disc-list-full").From("disc-full").Tap("btnSale").Drawn("disc-list").Moves("scroll", Scroll)
            .Tap([.. Enumerable.Range(7, 10).Select(number => $"DiskItem#{number}")]),
        Stop.At<MessageBox>("disc-sell-one").From("disc-list").Tap("ButtonSale").Sends("sale", "enterBtn"),
        Stop.At<MessageBox>("disc-sell-several").From("disc-list").Tap("saleBtn").Sends("sale", "enterBtn"),
        Stop.At<DiskCommonInfoControl>("disc-popup").Do(_ => DiskCommonInfoControl.OpenFor(Loudspeaker)),
    ];

    /// <summary>
    /// The id alone decides here. The stop disc-move needs the other overload, because it also asks
    /// for IsWorn.
    /// </summary>
    private static Action<Journey> Choose(int masterId) => Choose(disc => disc.mDiscId == masterId);

    /// <summary>
    /// Only builds the step. The disc is looked up when the way is played, among those the game has
    /// then.
    /// </summary>
    private static Action<Journey> Choose(Predicate<DiscData> which) => game => game.TapDisc(which);

    /// <summary>
    /// Takes hold of DiskItem#14, so it suits only lists that contain this item.
    /// </summary>
    private static void Scroll(Journey game) => game.Drag("DiskItem#14", new Vector2(0, 260), flings: true);
}
