/*
 * Sends disc requests for Sora and compares the replies with the discs the server holds. Give puts
 * a new disc into her box, and Install and Sell send the requests, whose slots and units come from
 * the tests. Where a request must be refused, State is taken before and after it, since a refusal
 * may change neither gold nor any disc.
 */
namespace Yorunami.Server.Tests;

/// <summary>Putting discs into units' slots, taking them out, and selling them.</summary>
public sealed class DiscRequestTests : ServerTest
{
    private const int Guitar = 20001, Wall = 20002, Drum = 20014, Signal = 20013;

    // The id of the player's unit of five stars. Her slots 1 and 2 are linked to her song.
    private int Minamo => Read(player => player.Units[0].Id);

    // The id of the player's unit of three stars, which has fewer slots.
    private int Hokuto => Read(player => player.Units[1].Id);

    [Fact]
    public void ADiscMovesFromAnotherUnitAndDisplacesTheOneInTheSlot()
    {
        var guitar = Give(Guitar);
        var wall = Give(Wall);
        Assert.Null(Install(guitar, Hokuto, 3).Answer["oldDisc"]);
        Install(wall, Minamo, 5);

        var moved = Install(guitar, Minamo, 5);

        // The displaced disc comes back with an empty slot and unit, which is how the reply shows
        // a disc that nobody wears.
        Assert.Equal($$"""{"discId":{{wall}},"mDiscId":{{Wall}},"slotPosition":"","equipedUnitId":""}""",
            moved.Answer["oldDisc"]!.ToJsonString());
        var newDisc = moved.Answer["newDisc"]!;
        Assert.Equal(("5", $"{Minamo}"), ($"{newDisc["slotPosition"]}", $"{newDisc["equipedUnitId"]}"));
        // Only the guitar is worn now, so the move has also freed slot 3 of the unit it came from.
        var worn = Read(player => player.Discs.FindAll(disc => disc.UnitId is not null));
        Assert.Equal(guitar, Assert.Single(worn).Id);

        var takenOff = Sora.Ask(ApiPaths.DISK_UNINSTALL, new { slot = 5, unitId = Minamo });
        Assert.Equal(guitar, (int)takenOff.Answer["oldDisc"]!["discId"]!);
        Assert.Equal(ApiInfoCode.BadRequest, Sora.Ask(ApiPaths.DISK_UNINSTALL, new { slot = 5, unitId = Minamo }).Code);
    }

    [Fact]
    public void ASkillThatMovesWithinItsLinkIsNotInItsOwnWay()
    {
        // Moving from slot 3 to 4, the disc must not be refused because of the skill it has itself
        // brought to slot 3.
        var drum = Give(Drum);
        Install(drum, Minamo, 3);
        Assert.Equal(ApiInfoCode.SUCCESS, Install(drum, Minamo, 4).Code);
    }

    /// <summary>
    /// Slots -1 and 6 do not exist, and the unit of three stars takes a disc in slot 3 but has no
    /// slot 4. Drum and Signal are refused in slot 2 while a Signal sits in slot 1, which is linked
    /// to it.
    /// </summary>
    [Theory]
    [InlineData(Guitar, false, -1)]
    [InlineData(Guitar, false, 6)]
    [InlineData(Guitar, true, 4)]
    [InlineData(Drum, false, 2)]
    [InlineData(Signal, false, 2)]
    public void ADiscThatDoesNotFitStaysWhereItWas(int master, bool onHokuto, int slot)
    {
        Install(Give(Signal), Minamo, 1);
        var disc = Give(master);
        // The disc starts in a valid slot, so a refusal that had already taken it out would show
        // in State.
        Install(disc, Minamo, 5);
        var before = State();

        Assert.Equal(ApiInfoCode.DiscDoesNotFit, Install(disc, onHokuto ? Hokuto : Minamo, slot).Code);

        Assert.Equal(before, State());
    }

    [Fact]
    public void NobodyUsesTheDiscsOrUnitsOfAnother()
    {
        // Both ids exist on the server but belong to another player.
        var (disc, unit) = Server.Read(Join("ウミ").PlayerId, other => (other.Discs[0].Id, other.Units[0].Id));
        Assert.Equal(ApiInfoCode.BadRequest, Install(disc, Minamo, 1).Code);
        Assert.Equal(ApiInfoCode.BadRequest, Install(Give(Guitar), unit, 1).Code);
        Assert.Equal(ApiInfoCode.DiscNotForSale, Sell([disc]).Code);
    }

    [Fact]
    public void SeveralAreSoldAllOrNone()
    {
        int[] ids = [.. Enumerable.Range(0, 12).Select(_ => Give(Guitar))];
        Install(ids[11], Minamo, 1);
        var before = State();
        var gold = Read(player => player.Gold);

        Assert.Equal(ApiInfoCode.DiscNotForSale, Sell(ids[9..]).Code);
        // No disc at all, eleven at once, and the same disc twice are each refused. None of these
        // discs is worn, unlike the last one in the sale above.
        Assert.All((int[][])[[], ids[..11], [ids[0], ids[0]]], bad => Assert.Equal(ApiInfoCode.BadRequest, Sell(bad).Code));
        Assert.Equal(before, State());

        var sold = Sell(ids[..10]);
        // Ten guitars at 900 gold each give 9000. Two of the twelve are left, and with the disc
        // she already had that makes 3.
        Assert.Equal((gold + 9000, 3), ((int)sold.Player["gold"]!, sold.Update["playerDiscs"]!.AsArray().Count));
    }

    private Reply Install(int discId, int unitId, int slot) => Sora.Ask(ApiPaths.DISK_INSTALL, new { discId, slot, unitId });

    private Reply Sell(int[] ids) => Sora.Ask(ApiPaths.DISK_MULTIPLE_SALE, new { discIds = string.Join(',', ids) });

    // The player's gold and discs as a text, to compare them before and after a refusal.
    private string State() => Read(player => $"{player.Gold} {string.Join(' ', player.Discs.Select(Belongings.DiscText))}");

    // Gives the player a disc.
    // Returns the new disc's id.
    private int Give(int masterId)
    {
        Change(player => Server.Get<UnitBox>().AddDisc(player, masterId));
        return Read(player => player.Discs[^1].Id);
    }
}
