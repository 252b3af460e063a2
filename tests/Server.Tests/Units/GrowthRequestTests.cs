/*
 * Sends the requests that train, evolve and awaken units for the player Sora, and checks both the
 * answers and the stored player. Give and Fund first set up units, gold and items directly on the
 * server, and Train, Evolve and Awaken then ask as a client would. Prices are mostly funded to the
 * exact amount, so a balance of zero proves the price, and one less must be refused.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>Training, evolving and awakening units.</summary>
public sealed class GrowthRequestTests : ServerTest
{
    // The forms of a spirit of wind, from three stars on.
    private const int First = 300811, Evolved = 300812, FourStars = 300813, FiveStars = 300814, Last = 300815;
    /// <summary>
    /// The first four are master ids of units that serve as materials; WindNote and Sheet are ids
    /// of items.
    /// </summary>
    private const int WindFood = 300111, FireFood = 100111, Daruma = 100411, Stranger = 101111, WindNote = 30012, Sheet = 30020;

    /// <summary>
    /// Luck raises the whole gain by half: 1250 * 1.5 = 1875.
    /// </summary>
    [Theory]
    [InlineData(false, 1250)]
    [InlineData(true, 1875)]
    public void TrainingUsesUpTheMaterialsAndFavoursTheOwnElement(bool isLucky, int gain)
    {
        var unit = Give(First, level: 10);
        var own = Give(WindFood);
        var other = Give(FireFood);
        var before = Read(player => (player.Unit(unit).Experience, player.Units.Count));
        // Training costs 20 gold for each level of the unit and each material: 10 * 20 * 2 = 400,
        // which leaves nothing.
        Fund(gold: 10 * 20 * 2);
        // Luck is drawn at random, so the dice are replaced before the request to decide it.
        Server.Get<Dice>().Random = new LoadedDice(isLucky);

        var reply = Train(unit, own, other);

        Assert.Equal(isLucky, (bool)reply.Answer["isLucky"]!);
        Assert.Equal(before.Experience + gain, (int)reply.Answer["playerUnit"]!["exp"]!);
        // The update carries the list of the units that are left, two fewer after both materials
        // are used up.
        Assert.Equal((0, before.Count - 2), ((long)reply.Player["gold"]!, reply.Update["playerUnits"]!.AsArray().Count));
    }

    /// <summary>
    /// The bonus is one half: 101 * 1.5 = 151.5, which becomes 152.
    /// </summary>
    [Fact]
    public void TheBonusForTheElementIsRoundedUp() => Assert.Equal(152, Growth.WithElementBonus(101, isSameElement: true));

    [Fact]
    public void EvolutionKeepsTheLevelAndTakesGoldAndItems()
    {
        var unit = Give(First, level: 17);
        Fund(gold: 150_000, notes: 6);

        var reply = Evolve(unit);

        Assert.Equal((unit, Evolved, 17, 1), Facts(reply.Answer["playerUnit"]!));
        // Evolution takes 5 notes, so 1 of 6 is left. The 3 sheets are used up, and an item at
        // zero is removed from the player's items rather than kept with a count of 0.
        Assert.Equal((0, 1, false), Read(player => (player.Gold, player.Items[WindNote], player.Items.ContainsKey(Sheet))));
        Assert.All((string[])["playerUnits", "playerItems", "heldUnits"], section => Assert.NotNull(reply.Update[section]));
    }

    /// <summary>
    /// The material may be a daruma or a unit of the same spirit in its first form.
    /// </summary>
    [Theory]
    [InlineData(Daruma)]
    [InlineData(First)]
    public void AwakeningBeginsAtLevelOneAndFreesTheMaterialsDiscs(int materialForm)
    {
        var unit = Give(Evolved, level: 40);
        var material = Give(materialForm);
        var disc = 0;
        // The material wears a disc, which must outlive it: the disc stays with the player and
        // belongs to no unit afterwards.
        Change(player =>
        {
            var worn = Server.Get<UnitBox>().AddDisc(player, 20001);
            worn.UnitId = material;
            worn.Slot = 1;
            disc = worn.Id;
        });
        Fund(gold: 150_000);

        // The unit keeps its id while its form changes, and unlike in an evolution its level goes
        // back to 1.
        Assert.Equal((unit, FourStars, 1, 1), Facts(Awaken(unit, material).Answer["playerUnit"]!));

        Assert.Equal((0, 0, null), Read(player => (player.Gold, player.Unit(unit).Experience, player.Disc(disc).UnitId)));
    }

    [Fact]
    public void AnAwakenedUnitOfAnOlderSaveLosesTheStarsOfItsLastEvolution()
    {
        var unit = Give(FiveStars);
        // This form is not to carry the mark, so setting it imitates an older save. The login is
        // what puts it right.
        Change(player => player.Unit(unit).IsEvolved = true);

        LogInAgain();

        Assert.False(Read(player => player.Unit(unit).IsEvolved));
    }

    [Fact]
    public void ARefusalNamesItsReasonAndChangesNothing()
    {
        // A unit is ripe for its next form at its highest level.
        var young = Give(First);
        var ripe = Give(Evolved, level: 40);
        // The first form that is good enough as a material for the three-star unit is refused for
        // this one with four stars.
        var ripeFour = Give(FourStars, level: 50);
        var food = Give(WindFood);
        var daruma = Give(Daruma);
        var locked = Give(First);
        var last = Give(Last);
        var stranger = Give(Stranger);
        // One level below the 40 that this form needs for its awakening.
        var unripe = Give(Evolved, level: 39);
        var five = Give(FiveStars, level: 70);
        int[] nine = [.. Enumerable.Range(0, 9).Select(_ => Give(FireFood))];
        Change(player => player.Unit(locked).IsLocked = true);
        var main = Read(player => player.MainUnitId);
        var foreign = Server.Read(Join("ユウキ").PlayerId, player => player.Units[0].Id);
        // One gold less than the 150,000 that an evolution or awakening costs, so that the
        // requests with nothing else wrong fail for the gold.
        Fund(gold: 149_999);
        var before = Belongings();

        (string Code, Func<Reply> Ask)[] cases =
        [
            (ApiInfoCode.BadRequest, () => Train(young)),
            (ApiInfoCode.BadRequest, () => Train(young, nine)),
            (ApiInfoCode.BadRequest, () => Train(young, food, food)),
            (ApiInfoCode.BadRequest, () => Train(young, food, young)),
            (ApiInfoCode.BadRequest, () => Train(young, food, foreign)),
            (ApiInfoCode.UnitProtected, () => Train(young, food, locked)),
            (ApiInfoCode.UnitProtected, () => Train(young, food, main)),
            (ApiInfoCode.CannotGrow, () => Train(ripe, food)),
            (ApiInfoCode.BadRequest, () => Evolve(foreign)),
            (ApiInfoCode.CannotGrow, () => Evolve(last)),
            (ApiInfoCode.CannotGrow, () => Evolve(ripe)),
            (ApiInfoCode.TooLittleGold, () => Evolve(young)),
            (ApiInfoCode.BadRequest, () => Awaken(ripe, ripe)),
            (ApiInfoCode.CannotGrow, () => Awaken(unripe, daruma)),
            (ApiInfoCode.CannotGrow, () => Awaken(five, last)),
            (ApiInfoCode.CannotGrow, () => Awaken(ripe, stranger)),
            (ApiInfoCode.CannotGrow, () => Awaken(ripeFour, young)),
            (ApiInfoCode.UnitProtected, () => Awaken(ripe, locked)),
            (ApiInfoCode.TooLittleGold, () => Awaken(ripe, daruma)),
        ];
        // The requests run one after another on the same player, so each case relies on the
        // earlier ones having changed nothing. Comparing the lists shows the first case that
        // differs.
        Assert.Equal(cases.Select(each => each.Code), cases.Select(each => each.Ask().Code));
        Assert.Equal(before, Belongings());

        // Now the gold is enough but one note of five is missing; the gold must not be taken
        // before the items are checked.
        Fund(gold: 150_000, notes: 4);
        Assert.Equal((ApiInfoCode.TooFewMaterials, 150_000), (Evolve(young).Code, Read(player => player.Gold)));
        // A unit at level 1 with one material costs 1 * 20 * 1 = 20 gold, so 19 is one too few.
        Fund(gold: 19);
        Assert.Equal(ApiInfoCode.TooLittleGold, Train(young, food).Code);
    }

    private static (int Id, int Form, int Level, int IsEvolved) Facts(JsonNode unit) =>
        ((int)unit["unitId"]!, (int)unit["mUnitId"]!, (int)unit["lv"]!, (int)unit["isEvolution"]!);

    // The player's gold and units as a text, to compare them before and after a refusal.
    private string Belongings() => Read(player => $"{player.Gold} {player.Units.ToJsonArray(unit => unit.ToJson())}");

    /// <summary>
    /// The materials travel as one text with commas, such as "12,15", and as an empty text if there
    /// are none.
    /// </summary>
    private Reply Train(int baseUnitId, params int[] materials) =>
        Sora.Ask(ApiPaths.UNIT_COMPOSE_REQUEST, new { baseUnitId, materialUnits = string.Join(',', materials) });

    private Reply Evolve(int evolutionUnitId) => Sora.Ask(ApiPaths.UNIT_EVOLUTION_REQUEST, new { evolutionUnitId });

    private Reply Awaken(int awakeUnitId, int materialUnitId) =>
        Sora.Ask(ApiPaths.UNIT_AWAKE_REQUEST, new { awakeUnitId, materialUnitId });

    // Gives the player exactly so much gold, and items for an evolution.
    private void Fund(int gold, int notes = 5)
    {
        // The amounts are set, not added, so what is left from an earlier step does not count. The
        // default of 5 notes and the 3 sheets are just what one evolution takes.
        Change(player =>
        {
            player.Gold = gold;
            player.Items[WindNote] = notes;
            player.Items[Sheet] = 3;
        });
        NextReply();
    }

    // Gives the player a unit.
    // Returns the unit's id.
    private int Give(int form, int level = 1)
    {
        // The change hands back no result, so the id is carried out through this variable.
        var id = 0;
        Change(player =>
        {
            var unit = Server.Get<UnitBox>().AddUnit(player, form);
            // With more experience than could be needed, the climb stops at the wanted level. That
            // gives a level and an experience that fit together, as setting the level alone would
            // not.
            if (level > 1) (unit.Level, unit.Experience) = Server.Get<CoreTables>().UnitLevels.Climb(int.MaxValue, level);
            id = unit.Id;
        });
        return id;
    }
}
