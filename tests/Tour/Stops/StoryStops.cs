/*
 * Lists the stops of the story log and its scenes, most of them marked OneWay. story-shelf is the
 * common start, and ReadUpTo takes the scene stops to chosen words in 110110_win, from where
 * story-backlog opens the log.
 */
namespace Yorunami.Tour;

public sealed class StoryStops : IStops
{
    /// <summary>
    /// story-choice lets 3 pass after its words appear before it taps the page twice, and the
    /// choices follow those taps.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<StoryLogControl>("story-shelf").Tap("MenuBtn", "storyBtn").Drawn("story-log"),
        Stop.At<StoryLogControl>("story-log").From("story-shelf").Tap("btnChapter#2").OneWay(),
        Stop.At<StoryLogControl>("story-log-full").From("story-shelf").As(Prepared.Full).Tap("btnChapter#7").Drawn("story-log")
            .OneWay(),
        Stop.At<StoryLogControl>("story-log-early").From("story-shelf").As(Prepared.PastTutorial).Tap("menuSelectBtn").OneWay(),
        Stop.At<StoryLogControl>("story-log-hard").From("story-shelf").Tap("menuSelectBtn", "hardItemBtn").OneWay(),
        Stop.At<RoleLogPanel>("story-people").From("story-shelf").Tap("btnRole", "faces/btn#7").OneWay(),
        Stop.At<NovelReader>("story").From("story-shelf").Do(game => ReadUpTo(game, "ねえ、このボタン")).After(2.5).OneWay(),
        Stop.At<ChoiceList>("story-choice").From("story-shelf").Do(game => ReadUpTo(game, "DJ、押してあげて")).After(3)
            .Do(game => game.Tap("reader/page", times: 2)).OneWay(),
        Stop.At<BacklogScreen>("story-backlog").From("story").Tap("logBtn").OneWay(),
    ];

    /// <summary>
    /// The words must occur in 110110_win, since the two scenes before it are skipped whole.
    /// </summary>
    private static void ReadUpTo(Journey game, string words)
    {
        game.ReadsScenes = true;
        game.Tap("=あったか〜いをもう一度");
        game.SkipScene("110110_before");
        game.SkipScene("110110_boss");
        game.ReadScene("110110_win", until: words);
    }
}
