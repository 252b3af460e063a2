/*
 * Lists the stops where units are trained, evolved and awakened, with the questions and shows that
 * follow. A way usually opens an empty growth screen, chooses units through Pick, and then taps
 * the button that sends the request. What the player needs for it is arranged on the server before
 * the game starts, and stops further along inherit it through From. Rig replaces the server's dice
 * in the middle of a way, so it has to come before the tap whose outcome it should decide.
 */
using Yorunami.Server;

namespace Yorunami.Tour;

public sealed class GrowthStops : IStops
{
    public const int EvolvedHaruka = 300812, Daruma = 100411;

    /// <summary>
    /// Pick compares these ids exactly with mUnitId. Haruka, 300811, thus doesn't match the evolved
    /// unit, 300812, which unit-awaken-alone has already chosen when unit-awaken-twin looks for its
    /// partner.
    /// </summary>
    private const int Haruka = 300811, EvolvedMinamo = 200712;

    // The items of which an evolution takes some.
    private const int WaterNotes = 30016, StaffPaper = 30020, DiamondNeedle = 30021;

    /// <summary>
    /// Some stops have no steps of their own and differ only in the player or an arrangement. For
    /// unit-train-poor, the last leg is that of unit-train: it taps item_0 and feeds five units,
    /// but with the gold set to 0 beforehand. In unit-train-lucky, the dice are loaded after the
    /// feeding and just before EnterBtn.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<UnitComposeUI>("unit-train-empty").Tap("UnitBtn", "UnitStrengthen").Drawn("unit-train"),
        Stop.At<UnitComposeUI>("unit-train").From("unit-train-empty").Tap("item_0").Do(game => Feed(game, 5))
            .Sends("training", "EnterBtn"),
        Stop.At<UnitComposeUI>("unit-train-full").From("unit-train-empty").As(Prepared.Full).Drawn("unit-train")
            .Moves("scroll", game => game.Drag("item_6", new Vector2(-500, 0), flings: true)).Moves("sort", "sortBtn"),
        Stop.At<UnitComposeUI>("unit-train-poor").From("unit-train").Arranged(draft => draft.Player.Gold = 0).Drawn("unit-train"),
        Stop.At<UnitComposeUI>("unit-train-lucky").From("unit-train").Do(game => Rig(game, isLucky: true)).Tap("EnterBtn")
            .After(1.2).Drawn("unit-train").OneWay().Restless(),
        Stop.At<UnitComposeUI>("unit-train-top").From("unit-train")
            .Arranged(draft => draft.Train(draft.Player.Units[0], 69))
            .Tap("EnterBtn").After(2.5).Drawn("unit-train").Once(),
        Stop.At<MessageBox>("unit-train-precious").From("unit-train-empty").Tap("item_0")
            .Do(game => Pick(game, unit => unit.mUnitId == Daruma)).Tap("EnterBtn"),
        Stop.At<UnitComposeUI>("unit-train-from-shelves").From("unit-list").Tap("item_9", "enhanceBtn").Drawn("unit-train"),

        Stop.At<UnitEvolutionUI>("unit-evolve-empty").Tap("UnitBtn", "UnitJH").Drawn("unit-evolve"),
        Stop.At<UnitEvolutionUI>("unit-evolve").From("unit-evolve-empty").Tap("item_0").Moves("choose", "item_1", "item_0"),
        Stop.At<UnitEvolutionUI>("unit-evolve-short").From("unit-evolve")
            .Arranged(draft => draft.Player.Items.Remove(StaffPaper)).Drawn("unit-evolve"),
        Stop.At<UnitEvolutionMaterialUI>("unit-evolve-materials").From("unit-evolve-empty").Tap("bagBtn"),
        Stop.At<MessageBox>("unit-evolve-question").From("unit-evolve").Tap("EnterBtn").Sends("evolution", "MessageBox/EnterBtn"),
        Stop.At<UnitEvolution>("unit-evolve-show").From("unit-evolve-question").Tap("MessageBox/EnterBtn")
            .After(7).Once().Restless(),
        Stop.At<UnitEvolutionUI>("unit-evolve-last").From("unit-evolve-empty").Drawn("unit-evolve")
            .Arranged(draft => draft.AddUnit(EvolvedMinamo, 70))
            .Arranged(draft => draft.Player.Items[WaterNotes] = 9)
            .Arranged(draft => draft.Player.Items[DiamondNeedle] = 1)
            .Do(game => Pick(game, unit => unit.mUnitId == EvolvedMinamo)),
        Stop.At<UnitEvolution>("unit-evolve-last-show").From("unit-evolve-last").Tap("EnterBtn", "MessageBox/EnterBtn")
            .After(7).Once().Restless(),

        Stop.At<UnitAwakeUI>("unit-awaken-empty").Arranged(AddOneToAwaken).Tap("UnitBtn", "UnitJX").Drawn("unit-awaken"),
        Stop.At<UnitAwakeUI>("unit-awaken-none").As(Prepared.PastTutorial).Tap("UnitBtn", "UnitJX").Drawn("unit-awaken"),
        Stop.At<UnitAwakeUI>("unit-awaken-alone").From("unit-awaken-empty")
            .Do(game => Pick(game, unit => unit.mUnitId == EvolvedHaruka)).Drawn("unit-awaken"),
        Stop.At<UnitAwakeUI>("unit-awaken").From("unit-awaken-alone").Do(game => Pick(game, unit => unit.mUnitId == Daruma)),
        Stop.At<UnitAwakeUI>("unit-awaken-twin").From("unit-awaken-alone").Do(game => Pick(game, unit => unit.mUnitId == Haruka))
            .Drawn("unit-awaken"),
        Stop.At<MessageBox>("unit-awaken-question").From("unit-awaken").Tap("EnterBtn").Sends("awakening", "MessageBox/EnterBtn"),
        Stop.At<UnitAwakeEffect>("unit-awaken-show").From("unit-awaken-question").Tap("MessageBox/EnterBtn")
            .After(7.2).Once().Restless(),

        Stop.At<ClassUpEffect>("unit-class-up").Do(_ => SceneConstant.UIContainer.Add<ClassUpEffect>())
            .After(6.5).OneWay().Restless(),
    ];

    /// <summary>Scrolls the growth screen's list to the first unit that fits and isn't chosen yet, and taps it.</summary>
    public static UserUnitData Pick(Journey game, Predicate<UserUnitData> fits)
    {
        // Waits for the type GrowthScreen, so that the same code serves training, evolution and
        // awakening.
        var screen = game.WaitFor<GrowthScreen>();
        // The list must be filled before a unit is looked up, and the mask gone before anything is
        // tapped. A missing mask object doesn't match the pattern either, so the wait goes on.
        game.WaitUntil(() => screen is { listIsInitComplete: true, uiMask.ActiveSelf: false });
        var list = screen.unitList;
        // Units already marked are passed over, which lets repeated calls with the same condition
        // choose different units. If none is left that fits, the journey fails here and not at a
        // later tap.
        var unit = list.Units.FirstOrDefault(each => !list.IsMarked(each) && fits(each)) ?? throw game.Failure("No such unit");
        list.Centre(unit);
        game.Wait(0.4);
        // The item's place is read only now, after the scrolling and the pause, because centring
        // moves it. A place read earlier could belong to another item.
        game.TapAt(list.ItemOf(unit)!.Transform.ScreenRect.Centre);
        return unit;
    }

    /// <summary>Makes everything that the server throws dice for turn out lucky from now on, or unlucky.</summary>
    public static void Rig(Journey game, bool isLucky) => game.Server.Get<Dice>().Random = new LoadedDice(isLucky);

    // Picks so many of the units that only give experience.
    private static void Feed(Journey game, int count)
    {
        // With a count of 5, the first call marks one unit, the second skips it and takes the
        // next, and so on. If the player has fewer such units than the count, Pick throws.
        for (var i = 0; i < count; i++) Pick(game, unit => unit.mUnitData!.specialType == UnitSpecialType.ExpUnit);
    }

    /// <summary>
    /// Arranged at unit-awaken-empty, and so inherited by the stops whose ways lead through it.
    /// unit-awaken-alone finds the unit by this id. unit-awaken-none has a way of its own and goes
    /// without it.
    /// </summary>
    private static void AddOneToAwaken(Draft draft) => draft.AddUnit(EvolvedHaruka, int.MaxValue);
}
