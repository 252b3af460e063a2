/*
 * Opens a chooser of units over the shelves, taps a unit there, and compares the events heard with
 * the exact list expected, in order.
 */
using static Yorunami.Client.EngineEventType;

namespace Yorunami.Play.Tests;

/// <summary>The events that tell the rest of the game which unit was tapped.</summary>
public sealed class TapJourneys
{
    [Fact]
    public void OfTwoScreensWithUnitsOnlyTheTappedOneActsAndOthersHearOfItOnce() => Journey.Play(game =>
    {
        game.StartAt("unit-train-from-shelves");
        var shelves = game.Find<UnitAttributeUI>()!;
        var shown = shelves.oldData;
        var listeners = new EventListeners();
        List<(string, object?)> heard = [];
        // Finds the events by their names, so a new one that matches is heard too. "sel" also
        // matches "self", which brings in the clear event expected below.
        var choices = typeof(EngineEventType).GetFields().Select(field => (string)field.GetValue(null)!)
            .Where(name => name.StartsWith("unit_") && name.Contains("sel"));
        foreach (var choice in choices) listeners.Add(choice, e => heard.Add((e.eventType, e.eventParams)));

        var food = GrowthStops.Pick(game, unit => unit.IsOnlyMaterial);
        game.Wait(0.3);
        game.Tap("note1/item", times: 2);

        // Two taps, yet one pair of events: a repeated or additional event would make the list
        // longer.
        Assert.Equal([(UNIT_COMPOSE_SELECTED_MATERIAL_ITEM, food), (UNIT_ITEM_CLEAR_SELF_EVENT, food)], heard);
        // The shelves beneath show units as well, and must keep the one they had.
        Assert.Same(shown, shelves.oldData);
        listeners.RemoveAll();
    });
}
