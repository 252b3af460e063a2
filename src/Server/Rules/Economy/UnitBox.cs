namespace Yorunami.Server;

/// <summary>How units and discs come, change and go, and whether there is room for them.</summary>
internal sealed class UnitBox(CoreTables tables, PlayerStore players, Merits merits, GameClock clock)
{
    public const int Largest = 300;
    public const int DiscPlaces = 200;

    // Also those that awakening leads to with no evolution ahead.
    private HashSet<int> EvolvedForms => field ??=
    [
        .. tables.Forms.Values.Select(form => form.EvolvedId),
        .. tables.Forms.Values.Select(form => form.AwakenedId).Where(id => id != 0 && tables.Forms[id].EvolvedId == 0),
    ];

    /// <summary>A box that is over its limit hinders only what would go into it.</summary>
    public static bool HasRoom(Player player, params IEnumerable<Gift> reward)
    {
        var amounts = reward.ToLookup(gift => gift.Kind, gift => gift.Amount);
        return Fits(amounts[GiftKind.Unit].Sum(), player.UnitBoxSize - player.Units.Count)
            && Fits(amounts[GiftKind.Disc].Sum(), DiscPlaces - player.Discs.Count);

        static bool Fits(int coming, int free) => coming == 0 || coming <= free;
    }

    public static void RequireRoom(Player player, params IEnumerable<Gift> reward) =>
        Refusal.Unless(HasRoom(player, reward), ApiInfoCode.BoxFull);

    /// <summary>Battles give past the limits; the next one waits until something is sold or fed.</summary>
    public static void RequireWithinLimits(Player player) =>
        Refusal.Unless(player.Units.Count <= player.UnitBoxSize && player.Discs.Count <= DiscPlaces, ApiInfoCode.BoxFull);

    /// <returns>How many of the tickets would have no effect any more.</returns>
    public static int Enlarge(Player player, int tickets)
    {
        var missing = Largest - player.UnitBoxSize;
        var used = Math.Min(tickets, (missing + Growth.UnitPlacesPerTicket - 1) / Growth.UnitPlacesPerTicket);
        player.UnitBoxSize += Math.Min(used * Growth.UnitPlacesPerTicket, missing);
        return tickets - used;
    }

    /// <summary>For feeding and selling. Its discs return to the stock.</summary>
    public static void Remove(Player player, OwnedUnit unit)
    {
        Refusal.Unless(!player.IsProtected(unit), ApiInfoCode.UnitProtected);
        player.Units.Remove(unit);
        foreach (var disc in player.Discs.Where(disc => disc.UnitId == unit.Id)) (disc.UnitId, disc.Slot) = (null, null);
    }

    public OwnedUnit AddUnit(Player player, int masterId)
    {
        Refusal.Unless(player.Units.Count < Player.MaxUnits, ApiInfoCode.BoxFull);
        player.Units.Add(new OwnedUnit { Id = players.NewUnitId(), MasterId = masterId });
        ChangeForm(player, player.Units[^1], masterId);
        return player.Units[^1];
    }

    public OwnedDisc AddDisc(Player player, int masterId)
    {
        Refusal.Unless(player.Discs.Count < Player.MaxDiscs, ApiInfoCode.BoxFull);
        player.Discs.Add(new OwnedDisc { Id = players.NewDiscId(), MasterId = masterId, Created = clock.Now });
        return player.Discs[^1];
    }

    /// <summary>For evolution and awakening. Who awakens begins anew, also on the way to the next evolution.</summary>
    public void ChangeForm(Player player, OwnedUnit unit, int masterId)
    {
        (unit.MasterId, unit.IsEvolved) = (masterId, EvolvedForms.Contains(masterId));
        if (tables.Forms.TryGetValue(masterId, out var form) && player.HeldForms.Add(form.BaseId))
            merits.Reach(player, Merit.FormsHeld, player.HeldForms.Count);
    }
}
