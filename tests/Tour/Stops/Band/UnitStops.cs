/*
 * Declares the tour's stops in the player's unit list, a unit's details, the index of units and
 * the boxes opened from the list. The stops form chains through From: "unit-detail-full" builds on
 * "unit-list-full", which builds on "unit-list". A change to the first taps or to the items' order
 * therefore carries on down the chain.
 */
namespace Yorunami.Tour;

public sealed class UnitStops : IStops
{
    /// <summary>
    /// Items are found by position, as in "item_9", so these paths rely on how the list is sorted
    /// and filtered. "unit-room-bought" confirms the purchase that "unit-room" only asks about,
    /// then waits for the text "105" as proof that the answer has arrived.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<UnitAttributeUI>("unit-list").Tap("UnitBtn", "UnitylBtn")
            .Moves("choose", "item_3", "item_4"),
        Stop.At<UnitAttributeUI>("unit-list-full").From("unit-list").As(Prepared.Full).Drawn("unit-list")
            .Moves("scroll", game => game.Drag("item_14", new Vector2(0, 300), flings: true)).Moves("sort", "sortBtn"),
        Stop.At<UnitAttributeUI>("unit-detail").From("unit-list").Tap("item_1", "closerBtn")
            .Sends("lock", "unLockBtn").Sends("main unit", "noTopBtn").Moves("choose", "item_2", "item_3", "item_0"),
        Stop.At<UnitAttributeUI>("unit-detail-discs").From("unit-list").Tap("closerBtn", "DiscBtn").Drawn("unit-detail"),
        Stop.At<UnitAttributeUI>("unit-detail-full").From("unit-list-full").Tap("item_1", "closerBtn")
            .Drawn("unit-detail"),
        Stop.At<UnitAttributeUI>("unit-detail-material").From("unit-list").Tap("filters/fire", "item_3", "closerBtn")
            .Drawn("unit-detail"),
        Stop.At<MessageBox>("unit-sell").From("unit-list").Tap("item_9", "closerBtn", "sellBtn").Sends("sale", "enterBtn"),
        Stop.At<MessageBox>("unit-room").From("unit-list").Tap("countChip/plus").Sends("room", "enterBtn"),
        Stop.At<MessageBox>("unit-room-bought").From("unit-room").Tap("enterBtn").ByHand(game => game.WaitForText("105")).Once(),
        Stop.At<UnitAttributeMiniUI>("unit-popup")
            .Do(_ => UnitAttributeMiniUI.OpenFor(DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId)!)),
        Stop.At<UnitIndexPanelScript>("unit-index").Tap("UnitBtn", "UnitTJ").Moves("element", "tabs/wind"),
        Stop.At<UnitIndexPanelScript>("unit-index-entry").From("unit-index").Tap("tabs/water", "item_11", "nextBtn"),
    ];
}
