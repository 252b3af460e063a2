/*
 * Plays the scenes of the story table in one running game, with and without voices and with
 * different answers at the choices. Labels gives the scenes to start, the callback of ReadScene
 * checks and collects each page, and the totals are compared with Rows at the end.
 */
namespace Yorunami.Play.Tests;

/// <summary>Reads all scenes of the story one after the other.</summary>
public sealed class WholeStoryJourneys
{
    /// <summary>
    /// The name is put into the pages that mention the player, where it tests whether the text
    /// still fits its box.
    /// </summary>
    private const string LongestName = "夜波放送局の新人司会";

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void EverySceneIsReadToItsEnd(bool hasVoices, int answer) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, name: LongestName);
        if (!hasVoices) Directory.Delete(FileManage.PathFormat("AssetBundle/NovraVoice"), recursive: true);
        game.ReadsScenes = true;
        var music = StoryEars.GameMusic(game);
        var voiced = 0;
        var pages = new List<string>();

        foreach (var label in Labels())
        {
            var ends = 0;
            NovraManager.Instance.start(label, () => ends++);
            game.ReadScene(label, answer, player =>
            {
                var words = player.reader.window.words;
                Assert.True(words.PreferredHeight <= words.Transform.Height && words.PreferredWidth <= words.Transform.Width,
                    $"{label}: {words.Value} leaves its box");
                Assert.False(SceneConstant.canvas.TakesTouches);
                pages.Add(words.Value);
                if (player.sounds.IsSpeaking) voiced++;
            });
            game.Wait(1.1);
            // The label stands on both sides only so that a failure tells which scene it was.
            Assert.Equal((label, 1, true, true), (label, ends, game.CanTap("MenuBtn"), music.IsPlaying));
            Assert.Null(NovraManager.Instance.Engine.Get<AudioSource>());
        }

        // One page is expected for each row, so a page that is skipped or shown twice changes the
        // count.
        Assert.Equal(Rows().Count(), pages.Count);
        Assert.DoesNotContain(pages, page => page.Contains("username"));
        Assert.Contains(pages, page => page.Contains(LongestName));
        Assert.Equal(hasVoices, voiced > pages.Count / 2);
    });

    /// <summary>
    /// Leaves out the heading and the rows that begin with '#'. Every line needs at least one
    /// character, since row[0] throws on an empty one.
    /// </summary>
    private static IEnumerable<string> Rows() =>
        File.ReadLines(Path.Combine(Folders.Artifacts, "../src/Content/World/story/scenes.csv")).Skip(1)
            .Where(row => row[0] != '#');

    /// <summary>
    /// Labels with "_end" are not started here, yet Rows counts their rows, so other scenes have to
    /// lead into them.
    /// </summary>
    internal static IEnumerable<string> Labels() =>
        Rows().Select(row => row.Split(',')[0]).Distinct().Where(label => !label.EndsWith("_end"));
}
