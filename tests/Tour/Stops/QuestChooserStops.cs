/*
 * Lists a single stop, the quest chooser, which a tap on StoryBtn opens.
 */
namespace Yorunami.Tour;

public sealed class QuestChooserStops : IStops
{
    public IEnumerable<Stop> Stops => [Stop.At<QuestChooser>("quest-chooser").Tap("StoryBtn")];
}
