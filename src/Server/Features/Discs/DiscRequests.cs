/*
 * Lets players put discs into the slots of their units' boards, take them out and sell them. Where
 * a disc sits is kept on the disc itself, as a unit id and a slot, so a board is put together by
 * searching the player's discs. Installing and uninstalling both go through MoveAndDescribe, which
 * changes the disc and returns the JSON for the client. Both kinds of sale go through Sell.
 */
namespace Yorunami.Server;

internal sealed class DiscRequests(DiscTables tables, CoreTables core, Economy economy) : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.DISK_INSTALL, Install);
        routes.Add(ApiPaths.DISK_UNINSTALL, Uninstall);
        routes.Add(ApiPaths.DISK_SALE, SellOne);
        routes.Add(ApiPaths.DISK_MULTIPLE_SALE, SellSeveral);
    }

    private static OwnedDisc? DiscAt(Player player, OwnedUnit unit, int slot) =>
        player.Discs.Find(disc => disc.UnitId == unit.Id && disc.Slot == slot);

    private static JsonObject TakeOff(OwnedDisc disc) => MoveAndDescribe(disc, unitId: null, slot: null);

    /// <summary>
    /// With null for both, no unit wears the disc any more, and the two position fields become
    /// empty strings.
    /// </summary>
    private static JsonObject MoveAndDescribe(OwnedDisc disc, int? unitId, int? slot)
    {
        disc.MoveTo(unitId, slot);
        return new()
        {
            ["discId"] = disc.Id,
            ["mDiscId"] = disc.MasterId,
            ["slotPosition"] = $"{slot}",
            ["equipedUnitId"] = $"{unitId}",
        };
    }

    private static void Uninstall(Call call)
    {
        var disc = DiscAt(call.Player, call.Player.Unit(call.Int("unitId")), call.Int("slot"));
        call.Answer["oldDisc"] = TakeOff(disc ?? throw new Refusal(ApiInfoCode.BadRequest));
    }

    private void Install(Call call)
    {
        var player = call.Player;
        var slot = call.Int("slot");
        var disc = player.Disc(call.Int("discId"));
        var unit = player.Unit(call.Int("unitId"));

        // The disc leaves its old place before the check. If it comes from another slot of the same unit, it would otherwise be
        // checked against itself. If it doesn't fit into the new slot, the refusal undoes this.
        TakeOff(disc);
        var stars = core.Forms[unit.MasterId].Rarity.Stars;
        var verdict = DiscRules.Judge(tables.Discs[disc.MasterId], slot, stars, tables.LinksOf(unit), BoardOf(player, unit));
        Refusal.Unless(verdict.Allows(), ApiInfoCode.DiscDoesNotFit);

        // The moved disc has already left its old place, so putting it back into its own slot
        // displaces nothing and sends no oldDisc.
        if (DiscAt(player, unit, slot) is { } displaced) call.Answer["oldDisc"] = TakeOff(displaced);
        call.Answer["newDisc"] = MoveAndDescribe(disc, unit.Id, slot);
    }

    /// <summary>
    /// Ring slot 1 is at index 0 and the centre comes last, in the same order as LinksOf. During
    /// the check, a disc that is about to be displaced is still on this board.
    /// </summary>
    private BoardDisc?[] BoardOf(Player player, OwnedUnit unit)
    {
        List<BoardDisc?> board = [];
        for (var slot = 1; slot <= DiscRules.RingSlots; slot++)
        {
            var worn = DiscAt(player, unit, slot);
            board.Add(worn is null ? null : tables.Discs[worn.MasterId]);
        }

        return [.. board, tables.CentreOf(unit)];
    }

    private void SellOne(Call call)
    {
        var id = call.Int("discId");
        Sell(call.Player, id);

        // The client takes this disc out of its list by itself. After several sales it shows the whole list anew.
        call.Answer["removed"] = id;
    }

    private void SellSeveral(Call call)
    {
        var ids = call.Ids("discIds");
        Refusal.Unless(ids.Count is >= 1 and <= DiscRules.MostSoldAtOnce, ApiInfoCode.BadRequest);
        // If an id comes twice, its second sale finds no disc and is refused.
        ids.ForEach(id => Sell(call.Player, id));
    }

    private void Sell(Player player, int id)
    {
        var disc = player.Discs.Find(owned => owned.Id == id);
        // This refuses an unknown id as well as a worn disc, since null doesn't match the pattern.
        Refusal.Unless(disc is { UnitId: null }, ApiInfoCode.DiscNotForSale);
        player.Discs.Remove(disc);
        economy.Give(player, Gift.Gold(core.DiscPrices[disc.MasterId]));
    }
}
