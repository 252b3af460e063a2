/*
 * Checks that a faulty row in the story's script makes StoryStep's plan throw a ContentException
 * with the script's name, the row's line and the reason. The constructor builds a content tree in
 * a temporary folder, and each case appends one row to the scenes there and plans that tree. xUnit
 * makes a new instance for each case, so each begins with a fresh copy, and Dispose deletes it
 * afterwards.
 */
namespace Yorunami.Content.Tests;

/// <summary>
/// Faults in the story's script stop the build. The tests add a row to a copy of it, as a writer would.
/// </summary>
public sealed class StoryScriptTests : IDisposable
{
    private const string Scenes = "World/story/scenes.csv";

    private readonly string folder = Directory.CreateTempSubdirectory("story-").FullName;

    public StoryScriptTests()
    {
        var sources = new ContentTree(Path.Combine(Folders.Artifacts, "../src/Content"));
        // Links are enough here, since the test writes only to the scenes, which are copied below.
        foreach (var shared in new[] { "Art", "Figures", "Sound" })
            Directory.CreateSymbolicLink(Path.Combine(folder, shared), sources.FullPath(shared));
        foreach (var file in sources.Files(WorldSources.Folder))
        {
            // File.Copy doesn't create folders, so the target's folder has to exist first.
            Directory.CreateDirectory(Path.Combine(folder, ResourcePaths.FolderOf(file)));
            File.Copy(sources.FullPath(file), Path.Combine(folder, file));
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("new,ミナミ,,やあ。,,,,", "no speaker 'ミナミ'")]
    [InlineData("new,ミナモ,wink,やあ。,,,,", "no expression 'wink'")]
    [InlineData("new,,,朝。,beach,,,", "no place 'beach'")]
    [InlineData("new,,,朝。,adv_bg_park fog,,,", "no row has the id 'fog'")]
    [InlineData("new,,,朝。,,waltz,,", "no music 'waltz'")]
    [InlineData("new,,,朝。,,,gong,", "no sound 'gong'")]
    [InlineData("new,,,朝。,,,,cake", "no thing 'cake'")]
    [InlineData("new,選択,,はい,,,,", "two or three answers")]
    [InlineData("new,,,usernameとusernameとusernameとusername,,,,", "doesn't fit")]
    [InlineData("110111_win,,,朝。,,,,", "no row has the quest '11'")]
    [InlineData("110101_after,,,朝。,,,,", "not '110101_after'")]
    [InlineData("110101_boss,ミナモ,,やあ。,,,,", "has to begin in a place")]
    [InlineData("c1,,,朝。,,,,", "must stand together")]
    public void ARowThatCannotBeStagedStopsTheBuildAtItsLine(string row, string why)
    {
        var file = Path.Combine(folder, Scenes);
        File.AppendAllLines(file, [row]);

        var fault = Assert.Throws<ContentException>(() => new StoryStep().Plan(new ContentTree(folder)));

        // The row was appended last, so the count of lines is also its line number, counted from
        // 1.
        Assert.Equal((Scenes, File.ReadAllLines(file).Length), (fault.File, fault.Line));
        Assert.Contains(why, fault.Message);
    }
}
