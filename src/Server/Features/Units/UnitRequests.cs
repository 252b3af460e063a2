namespace Yorunami.Server;

internal sealed class UnitRequests(CoreTables tables, Economy economy, UnitBox box, Updates updates) : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.UNIT_LOCKUNIT, ReverseLock);
        routes.Add(ApiPaths.UNIT_SET_TOPUNIT, MakeMain);
        routes.Add(ApiPaths.UNIT_SELL_REQUEST, Sell);
    }

    private static OwnedUnit UnitOf(Call call) => call.Player.Unit(call.Int("unitId"));

    private static void ReverseLock(Call call)
    {
        var unit = UnitOf(call);
        unit.IsLocked = !unit.IsLocked;
    }

    private static JsonObject FreedRecord(OwnedDisc disc) =>
        new() { ["discId"] = disc.Id, ["mDiscId"] = disc.MasterId, ["created"] = disc.Created };

    private void MakeMain(Call call)
    {
        var unit = UnitOf(call);
        Refusal.Unless(!tables.Forms[unit.MasterId].IsOnlyMaterial, ApiInfoCode.BadRequest);
        call.Player.MainUnitId = unit.Id;

        // No unit has changed, but the client's grid moves the main unit's mark only when it gets a new list.
        updates.Send(call.Player.Id, "playerUnits");
    }

    private void Sell(Call call)
    {
        var unit = UnitOf(call);

        // The unit's discs are listed while it still wears them.
        call.Answer["updatedDiscs"] = call.Player.Discs.Where(disc => disc.UnitId == unit.Id).ToJsonArray(FreedRecord);
        call.Answer["deletedUnit"] = unit.Id;
        box.Remove(call.Player, unit);
        economy.Give(call.Player, Gift.Gold(tables.Forms[unit.MasterId].Rarity.SellPrice));
    }
}
