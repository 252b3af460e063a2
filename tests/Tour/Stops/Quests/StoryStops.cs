/*
 * Lists the stops of the story log and of the scenes read from it. Nearly all start from
 * story-shelf, and the log stops vary the player, the chapter or the menu. story and story-choice
 * use ReadUpTo to halt at given words in the same scene, and story-backlog opens from story.
 */
namespace Yorunami.Tour;

public sealed class StoryStops : IStops
{
    /// <summary>
    /// story-choice halts one step early and taps the page twice by hand to bring up the choices.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<StoryLogControl>("story-shelf").Tap("MenuBtn", "storyBtn").Drawn("story-log").Moves("chapter", "btnChapter#3"),
        Stop.At<StoryLogControl>("story-log").From("story-shelf").Tap("btnChapter#2"),
        Stop.At<StoryLogControl>("story-log-full").From("story-shelf").As(Prepared.Full).Tap("btnChapter#7").Drawn("story-log"),
        Stop.At<StoryLogControl>("story-log-early").From("story-shelf").As(Prepared.PastTutorial).Tap("menuSelectBtn"),
        Stop.At<StoryLogControl>("story-log-hard").From("story-shelf").Tap("menuSelectBtn", "hardItemBtn"),
        Stop.At<RoleLogPanel>("story-people").From("story-shelf").Tap("btnRole", "faces/btn#2").Moves("choose", "faces/btn#4"),

        // A scene is left by its own key, and not by Esc.
        Stop.At<NovelReader>("story").From("story-shelf").Do(game => ReadUpTo(game, "ねえ、このボタン")).After(2.5)
            .LeftBy("skipBtn").Once(),
        Stop.At<ChoiceList>("story-choice").From("story-shelf").Do(game => ReadUpTo(game, "DJ、押してあげて"))
            .ByHand(game => game.Tap("reader/page", times: 2)).LeftBy("skipBtn").Once(),
        Stop.At<BacklogScreen>("story-backlog").From("story").Tap("logBtn").Once(),
    ];

    // Opens a scene and turns its pages until these words are shown.
    private static void ReadUpTo(Journey game, string words)
    {
        // Set before the row is tapped, so that the scenes are played and can be halted.
        game.ReadsScenes = true;
        game.Tap("=あったか〜いをもう一度");
        // The quest's scenes come in a fixed order, so the first two are skipped to reach the one
        // that holds the words.
        game.SkipScene("110110_before");
        game.SkipScene("110110_boss");
        game.ReadScene("110110_win", until: words);
    }
}
