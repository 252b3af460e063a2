using static Yorunami.Client.EngineEventType;

namespace Yorunami.Play.Tests;

public sealed class TapJourneys
{
    [Fact]
    public void OfTwoScreensWithUnitsOnlyTheTappedOneActsAndOthersHearOfItOnce() => Journey.Play(game =>
    {
        game.StartAt("unit-train-from-shelves");
        var shelves = game.Find<UnitAttributeUI>()!;
        var (shown, listeners) = (shelves.oldData, new EventListeners());
        List<(string, object?)> heard = [];
        foreach (var choice in typeof(EngineEventType).GetFields().Select(field => (string)field.GetValue(null)!))
            if (choice.StartsWith("unit_") && choice.Contains("sel")) listeners.Add(choice, e => heard.Add((e.eventType, e.eventParams)));

        var food = GrowthStops.Pick(game, unit => unit.IsOnlyMaterial);
        game.Wait(0.3);
        game.Tap("note1/item", times: 2);

        Assert.Equal([(UNIT_COMPOSE_SELECTED_MATERIAL_ITEM, food), (UNIT_ITEM_CLEAR_SELF_EVENT, food)], heard);
        Assert.Same(shown, shelves.oldData);
        listeners.RemoveAll();
    });
}
