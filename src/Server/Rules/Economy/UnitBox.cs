namespace Yorunami.Server;

/// <summary>The two boxes in which a player keeps units and discs.</summary>
internal sealed class UnitBox(CoreTables tables, PlayerStore players, Merits merits, GameClock clock)
{
    public const int MostUnitPlaces = 300, DiscPlaces = 200;

    // The forms that clients show as evolved: those that an evolution leads to, and awakened forms that can't evolve any more.
    private HashSet<int> EvolvedForms => field ??=
    [
        .. tables.Forms.Values.Select(form => form.EvolvedId),
        .. tables.Forms.Values.Select(form => form.AwakenedId).Where(id => id != 0 && tables.Forms[id].EvolvedId == 0),
    ];

    /// <summary>
    /// A full box for units matters only if the reward has units, and a full box for discs only if it has discs.
    /// </summary>
    public static bool HasRoom(Player player, params IEnumerable<Gift> reward)
    {
        var amounts = reward.ToLookup(gift => gift.Kind, gift => gift.Amount);
        return Fits(amounts[GiftKind.Unit].Sum(), player.UnitBoxSize - player.Units.Count)
            && Fits(amounts[GiftKind.Disc].Sum(), DiscPlaces - player.Discs.Count);

        static bool Fits(int coming, int free) => coming == 0 || coming <= free;
    }

    public static void RequireRoom(Player player, params IEnumerable<Gift> reward) =>
        Refusal.Unless(HasRoom(player, reward), ApiInfoCode.BoxFull);

    /// <summary>
    /// A battle's rewards may bring more than the boxes hold. The player then has to sell or feed some before the next battle.
    /// </summary>
    public static void RequireWithinLimits(Player player) =>
        Refusal.Unless(player.Units.Count <= player.UnitBoxSize && player.Discs.Count <= DiscPlaces, ApiInfoCode.BoxFull);

    /// <summary>Returns how many tickets are left over when the box has reached its largest size.</summary>
    public static int Enlarge(Player player, int tickets)
    {
        var missing = MostUnitPlaces - player.UnitBoxSize;

        // Rounded up, because the last ticket may bring fewer places than the others.
        var used = Math.Min(tickets, (missing + Growth.UnitPlacesPerTicket - 1) / Growth.UnitPlacesPerTicket);
        player.UnitBoxSize += Math.Min(used * Growth.UnitPlacesPerTicket, missing);
        return tickets - used;
    }

    public void Remove(Player player, OwnedUnit unit)
    {
        var isAlwaysLocked = tables.Forms[unit.MasterId].Role == UnitRole.AlwaysLocked;
        Refusal.Unless(!isAlwaysLocked && !player.IsProtected(unit), ApiInfoCode.UnitProtected);
        player.Units.Remove(unit);
        foreach (var disc in player.Discs.Where(disc => disc.UnitId == unit.Id)) disc.MoveTo(unitId: null, slot: null);
    }

    public OwnedUnit AddUnit(Player player, int masterId)
    {
        Refusal.Unless(player.Units.Count < Player.MaxUnits, ApiInfoCode.BoxFull);
        var unit = new OwnedUnit { Id = players.NewUnitId(), MasterId = masterId };
        player.Units.Add(unit);
        NoteForm(player, unit);
        return unit;
    }

    public OwnedDisc AddDisc(Player player, int masterId)
    {
        Refusal.Unless(player.Discs.Count < Player.MaxDiscs, ApiInfoCode.BoxFull);
        player.Discs.Add(new OwnedDisc { Id = players.NewDiscId(), MasterId = masterId, Created = clock.Now });
        return player.Discs[^1];
    }

    public void ChangeForm(Player player, OwnedUnit unit, int masterId)
    {
        unit.MasterId = masterId;
        NoteForm(player, unit);
    }

    /// <summary>Notes whether clients show a unit as evolved, and that its owner has held this form.</summary>
    public void NoteForm(Player player, OwnedUnit unit)
    {
        unit.IsEvolved = EvolvedForms.Contains(unit.MasterId);

        // An old save may have a form that the tables no longer have.
        if (!tables.Forms.ContainsKey(unit.MasterId)) return;

        var isNew = player.HeldForms.Add(unit.MasterId);
        if (isNew) merits.Reach(player, Merit.FormsHeld, player.HeldForms.Count);
    }
}
