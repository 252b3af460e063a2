/*
 * Changes a player's crystals, stamina, gifts and experience directly in the document that the
 * call carries. Payments check first and refuse before anything has changed, so a refused payment
 * leaves the balance as it was. Gifts go through one dispatch by kind, and experience can in turn
 * refill stamina when the rank rises. Each change is also marked on the call, which tells the
 * reply what to bring up to date on the client.
 */
namespace Yorunami.Server;

/// <summary>How a player pays and receives. Each operation names to the call what it has changed.</summary>
internal sealed class Economy(GameTables tables, PlayerStore players)
{
    public static void PayCrystals(Call call, int price)
    {
        var player = call.Player;
        Refusal.Unless(player.Crystals >= price, ApiInfoCode.TooFewCrystals);
        // Free crystals go first, and paid ones cover the rest. With 30 free and 100 paid, a price
        // of 50 leaves 0 and 80.
        var free = Math.Min(price, player.FreeCrystals);
        player.FreeCrystals -= free;
        player.PaidCrystals -= price - free;
        call.Update(Changed.Player);
    }

    public void PayStamina(Call call, int points)
    {
        var stamina = StaminaOf(call);
        Refusal.Unless(stamina.Points >= points, ApiInfoCode.TooLittleStamina);
        // Keeps the recovery time that StaminaOf computed, so the time already waited towards the
        // next point isn't lost.
        call.Player.Stamina = stamina with { Points = stamina.Points - points };
        call.Update(Changed.Player);
    }

    /// <returns>False when it was full already.</returns>
    public bool FillStamina(Call call)
    {
        var (points, most) = (StaminaOf(call).Points, tables.MostStamina(call.Player.Rank));
        // Points above the maximum are kept, and recovery counts from now.
        call.Player.Stamina = new Energy(Math.Max(points, most), call.Now);
        call.Update(Changed.Player);
        return points < most;
    }

    /// <returns>The id of the last unit or disc that this has made, or 0.</returns>
    public int Give(Call call, Gift gift)
    {
        // The result stays 0 for whatever is only added to a number, since no object with an id is
        // made.
        var player = call.Player;
        call.Update(Changed.Player);
        switch (gift.Kind)
        {
            case GiftKind.Unit:
                return GiveUnits(call, gift);
            case GiftKind.Disc:
                return GiveDiscs(call, gift);
            case GiftKind.Item:
                player.Items[gift.MasterId] = Sum(player.Items.GetValueOrDefault(gift.MasterId), gift.Amount);
                call.Update(Changed.Items);
                break;
            case GiftKind.Gold:
                player.Gold = Sum(player.Gold, gift.Amount);
                break;
            case GiftKind.GachaPoints:
                player.GachaPoints = Sum(player.GachaPoints, gift.Amount);
                break;
            case GiftKind.FreeCrystals:
                player.FreeCrystals = Sum(player.FreeCrystals, gift.Amount);
                break;
            case GiftKind.Experience:
                GiveExperience(call, gift.Amount);
                break;
            default:
                throw new InvalidDataException($"The resource type {gift.Kind} can't be given.");
        }

        return 0;
    }

    /// <summary>
    /// The experience is added to what the unit has, and the level cap is that of its present form.
    /// </summary>
    public void Train(Call call, OwnedUnit unit, int experience)
    {
        (unit.Level, unit.Experience) = tables.UnitLevels.Climb(unit.Experience + experience, tables.LevelCapOf(unit.MasterId));
        call.Update(Changed.Units | Changed.Teams);
    }

    private Energy StaminaOf(Call call) =>
        call.Player.Stamina.At(call.Now, tables.MostStamina(call.Player.Rank), SystemParameters.StaminaSecondsPerPoint);

    private void GiveExperience(Call call, int amount)
    {
        var player = call.Player;
        var rankBefore = player.Rank;
        (player.Rank, player.Experience) = tables.PlayerRanks.Climb(player.Experience + amount, tables.PlayerRanks.Top);
        if (player.Rank > rankBefore)
        {
            // The new rank is already set, so stamina fills up to that rank's maximum.
            FillStamina(call);
        }
    }

    private int GiveUnits(Call call, Gift gift)
    {
        var units = call.Player.Units;
        // Checked for the whole gift before any unit is made, so a gift is never given in part.
        Refusal.Unless(units.Count + gift.Amount <= Player.MaxUnits, ApiInfoCode.BoxFull);
        units.AddRange(Enumerable.Range(0, gift.Amount)
            .Select(_ => new OwnedUnit { Id = players.NewUnitId(), MasterId = gift.MasterId }));
        call.Update(Changed.Units);
        return units[^1].Id;
    }

    private int GiveDiscs(Call call, Gift gift)
    {
        var discs = call.Player.Discs;
        Refusal.Unless(discs.Count + gift.Amount <= Player.MaxDiscs, ApiInfoCode.BoxFull);
        discs.AddRange(Enumerable.Range(0, gift.Amount)
            .Select(_ => new OwnedDisc { Id = players.NewDiscId(), MasterId = gift.MasterId, Created = call.Now }));
        call.Update(Changed.Discs);
        return discs[^1].Id;
    }

    /// <summary>
    /// Adds as long and then clamps, so that a full balance stays at 2,147,483,647 and doesn't turn
    /// negative.
    /// </summary>
    private static int Sum(int owned, int more) => int.CreateSaturating((long)owned + more);
}
