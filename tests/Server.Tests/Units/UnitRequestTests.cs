/*
 * Sells, locks and chooses units through requests of the player Sora, and compares the answers
 * with the stored player. Give puts a unit straight into the player's box, so that a test owns one
 * that is in no team and has no lock. Units that are locked, chosen as main unit or in a team are
 * refused for sale, and a refusal must leave gold, main unit and number of units as they were.
 */
namespace Yorunami.Server.Tests;

/// <summary>Selling units, locking them, and choosing the main unit.</summary>
public sealed class UnitRequestTests : ServerTest
{
    private const int ThreeStars = 101111, Food = 100111, Disc = 20001;

    [Fact]
    public void ASalePaysFreesTheDiscsAndHappensOnce()
    {
        var unitId = Give(ThreeStars);
        var discId = 0;
        // The unit wears a disc when it is sold. The sale must free the disc, name it in the
        // answer and keep it for the player.
        Change(player =>
        {
            var disc = Server.Get<UnitBox>().AddDisc(player, Disc);
            disc.UnitId = unitId;
            disc.Slot = 1;
            discId = disc.Id;
        });
        var (gold, units) = Read(player => (player.Gold, player.Units.Count));
        NextReply();

        var sold = Sora.Ask(ApiPaths.UNIT_SELL_REQUEST, new { unitId });

        Assert.Equal((unitId, discId), ((int)sold.Answer["deletedUnit"]!, (int)sold.Answer["updatedDiscs"]![0]!["discId"]!));
        // The expected price of this unit is 1000 gold, and the update lists the units without it.
        Assert.Equal((gold + 1000, units - 1), ((long)sold.Player["gold"]!, sold.Update["playerUnits"]!.AsArray().Count));
        Assert.Null(Read(player => player.Disc(discId).UnitId));
        // The id belongs to no unit of the player any more, so a repeated request is refused and
        // cannot pay twice.
        Assert.Equal(ApiInfoCode.BadRequest, Sora.Ask(ApiPaths.UNIT_SELL_REQUEST, new { unitId }).Code);
    }

    [Theory]
    [InlineData(ApiPaths.UNIT_LOCKUNIT)]
    [InlineData(ApiPaths.UNIT_SET_TOPUNIT)]
    public void LockAndMainUnitBringANewListAndProtectFromSale(string path)
    {
        var unitId = Give(ThreeStars);
        NextReply();

        // Both requests take the same body and must send the unit list again, since the client's
        // copy is out of date.
        Assert.NotNull(Sora.Ask(path, new { unitId }).Update["playerUnits"]);

        Assert.Equal(ApiInfoCode.UnitProtected, Sora.Ask(ApiPaths.UNIT_SELL_REQUEST, new { unitId }).Code);
    }

    [Fact]
    public void ASecondLockRequestUnlocks()
    {
        var unitId = Give(Food);
        Sora.Ask(ApiPaths.UNIT_LOCKUNIT, new { unitId });
        // The request carries no wanted state but switches the lock, so the second one opens it
        // and the sale goes through.
        Sora.Ask(ApiPaths.UNIT_LOCKUNIT, new { unitId });

        Assert.Equal(ApiInfoCode.SUCCESS, Sora.Ask(ApiPaths.UNIT_SELL_REQUEST, new { unitId }).Code);
    }

    [Theory]
    [InlineData(ApiPaths.UNIT_LOCKUNIT, "foreign", ApiInfoCode.BadRequest)]
    [InlineData(ApiPaths.UNIT_SET_TOPUNIT, "foreign", ApiInfoCode.BadRequest)]
    [InlineData(ApiPaths.UNIT_SET_TOPUNIT, "material", ApiInfoCode.BadRequest)]
    [InlineData(ApiPaths.UNIT_SELL_REQUEST, "foreign", ApiInfoCode.BadRequest)]
    [InlineData(ApiPaths.UNIT_SELL_REQUEST, "member", ApiInfoCode.UnitProtected)]
    public void ARefusalChangesNothing(string path, string whose, string code)
    {
        // Picks a unit to be refused: one that another player owns, one in the player's first
        // team, or, for "material", a fresh food unit, which cannot become the main unit.
        var unitId = whose switch
        {
            "foreign" => Server.Read(Join("ウミ").PlayerId, other => other.Units[^1].Id),
            "member" => Read(player => player.Teams[0].UnitIds[1]),
            _ => Give(Food),
        };
        var before = State();

        Assert.Equal(code, Sora.Ask(path, new { unitId }).Code);

        Assert.Equal(before, State());

        (long, int, int) State() => Read(player => (player.Gold, player.MainUnitId, player.Units.Count));
    }

    // Gives the player a unit.
    // Returns the unit's id.
    private int Give(int masterId)
    {
        Change(player => Server.Get<UnitBox>().AddUnit(player, masterId));
        // A new unit is added at the end of the list, so the last one is the unit just given.
        return Read(player => player.Units[^1].Id);
    }
}
