/*
 * Runs fifty random edits for each seed, with the model as the judge of what should have happened.
 * A step picks an action and gets back the button to press and the change that it would make to
 * the model. Send presses the button under a random mishap, and the change is applied only if the
 * server must have carried it out. All views of the discs are then compared, whether or not
 * anything was sent.
 */
using static Yorunami.Play.Tests.DiscSteps;

namespace Yorunami.Play.Tests;

/// <summary>
/// Puts on, takes off and sells discs at random while the line fails, and notes in a plain model where each disc should be. The
/// server, the client's store and the screen must always agree with the model.
/// </summary>
public sealed class RandomDiscEdits
{
    /// <summary>
    /// A disc that nobody wears has None for both unit and slot, just as StoredDiscs reports it.
    /// </summary>
    private static readonly (int, int) InStock = (DiscData.None, DiscData.None);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void NoDiscIsLost(int seed) => Journey.Play(game =>
    {
        game.StartAt("disc-player");
        // The seed fixes the whole course of events, so a failing run can be repeated.
        var random = new Random(seed);
        var model = game.StoredDiscs();
        for (var step = 0; step < 50; step++)
        {
            // The unit changes at steps 7, 15, 23, 31, 39 and 47.
            if (step % 8 == 7) ChangeUnit(game, random);
            if (random.Next(6) == 0) game.Tap("btnMine");
            // One step in six is a sale, one a taking off, and the other four equip. The change
            // comes back as an action because the outcome isn't known yet.
            var (button, change) = random.Next(6) switch
            {
                0 => PlanSale(game, random, model),
                1 => PlanTakingOff(game, random, model),
                _ => PlanEquipping(game, random, model),
            };
            // Many random choices are not allowed, such as taking off from an empty slot. Then the
            // model stays as it is and the comparisons must still hold.
            if (game.CanTap(button))
            {
                var isCarriedOut = Send(game, button, random);
                if (isCarriedOut) change();
            }

            if (Panel.IsSaleState) game.Tap("leaveBtn");

            Assert.Equal(model, game.StoredDiscs());
            Assert.Equal(model, PlacesOf(Discs));
            Assert.Equal(model, PlacesOf(Panel.diskPack.Icons.Entries));
            Assert.Equal(model.Where(disc => disc.Value.Unit == Panel._unitID).ToDictionary(),
                PlacesOf(Panel.diskEquipArea.Discs.OfType<DiscData>()));
        }
        // The lower bound keeps the test from passing when hardly any edit has gone through.
        Assert.InRange(game.Line.Requests.Count(request => request.HasChanged), 15, 100);
    });

    private static Dictionary<int, (int, int)> PlacesOf(IEnumerable<DiscData> discs) =>
        discs.ToDictionary(disc => disc.discId, disc => (disc.equipedUnitId, disc.slotPosition));

    private static void ChangeUnit(Journey game, Random random)
    {
        game.Tap("ButtonClose");
        game.Tap($"item_{random.Next(4)}");
        game.Tap("EditBtn");
        game.WaitForControl("btnMine");
    }

    private static (string, Action) PlanEquipping(Journey game, Random random, Dictionary<int, (int Unit, int Slot)> model)
    {
        var place = SelectSlot(game, random);
        var discId = Discs[random.Next(Discs.Count)].discId;
        if (Panel._curSelectPackDiskID != discId) game.TapDisc(disc => disc.discId == discId);
        // The place is emptied before the disc goes in. A disc put where it already is thus ends
        // in that place, and one from elsewhere loses its old place as its entry is overwritten.
        return ("ButtonEmquip", () =>
        {
            Vacate(model, place);
            model[discId] = place;
        });
    }

    private static (string, Action) PlanTakingOff(Journey game, Random random, Dictionary<int, (int Unit, int Slot)> model)
    {
        var place = SelectSlot(game, random);
        return ("ImageDiskInfoUp/ButtonTakeDown", () => Vacate(model, place));
    }

    private static (string, Action) PlanSale(Journey game, Random random, Dictionary<int, (int Unit, int Slot)> model)
    {
        game.Tap("btnSale");
        // The draw may yield the same id twice, which leaves just one disc to tap.
        var ids = random.GetItems([.. model.Keys], 2).Distinct().ToList();
        ids.ForEach(id => game.TapDisc(disc => disc.discId == id));
        var isSingle = random.Next(2) == 0;
        // The single sale sells only the disc tapped last. Worn discs can't be picked and are left
        // out, so the list may be empty.
        var sold = ids.TakeLast(isSingle ? 1 : 2).Where(id => model[id] == InStock).ToList();
        return (isSingle ? "ButtonSale" : "saleBtn", () => sold.ForEach(id => model.Remove(id)));
    }

    private static (int, int) SelectSlot(Journey game, Random random)
    {
        var slot = random.Next(1, 7);
        if (Panel.curSelectSlot != slot) game.Tap($"ImageDisk{slot}");
        return (Panel._unitID, slot);
    }

    /// <summary>
    /// Puts whatever disc the place holds back in stock, and does nothing if it is empty.
    /// </summary>
    private static void Vacate(Dictionary<int, (int Unit, int Slot)> model, (int, int) place)
    {
        foreach (var disc in model.Where(disc => disc.Value == place).ToList()) model[disc.Key] = InStock;
    }

    // Presses the button while the line may fail. Returns whether the server must have carried the request out by now, which it
    // has unless it was told to refuse it.
    private static bool Send(Journey game, string button, Random random)
    {
        // Four times in seven nothing happens to the request.
        var mishap = (Mishap)Math.Max(random.Next(-3, 4), 0);
        // One time in six the line is silent instead, and the drawn mishap is dropped so that a
        // request meets only one trouble.
        var isCut = random.Next(6) == 0;
        if (isCut)
        {
            game.Line.State = LineState.Silent;
            mishap = Mishap.None;
        }

        // The button doesn't tell which request it will send, so all four paths get the same
        // mishap.
        string[] paths = [ApiPaths.DISK_INSTALL, ApiPaths.DISK_UNINSTALL, ApiPaths.DISK_SALE, ApiPaths.DISK_MULTIPLE_SALE];
        Array.ForEach(paths, path => game.Line.Mishaps[path] = mishap);
        game.Tap(button);
        if (game.Find<MessageBox>() != null) game.Tap("MessageBox/enterBtn");
        game.Wait(1);
        game.Line.State = LineState.Working;
        // The request must be over before the mishaps are cleared and the outcome is judged. With
        // the line working again, even a lost or silenced one has reached the server by then.
        game.WaitUntil(() => SceneConstant.networkController.Get<DiscApi>() == null);
        game.Line.Mishaps.Clear();
        if (mishap == Mishap.Refused) game.Answer(ApiInfoCode.ServerFailure);
        if (isCut || mishap == Mishap.Lost) game.ExpectErrors("api WaitTimeout");
        game.WaitForControl("btnMine");
        return mishap != Mishap.Refused;
    }
}
