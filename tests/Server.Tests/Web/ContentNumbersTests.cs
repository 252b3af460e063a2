/*
 * Starts the numbering of content again and again on one data folder and compares the numbers it
 * gives. Start writes a manifest, makes a new ContentNumbers and returns its number, so what is
 * known of earlier starts can come only from the folder. The field now is the time for the next
 * start, and the tests move it between starts.
 */
namespace Yorunami.Server.Tests;

/// <summary>
/// The number that tells clients whether content has changed. Several copies of the project may take turns on one data folder.
/// </summary>
public sealed class ContentNumbersTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("numbers-");
    private DateTimeOffset now = new(2026, 4, 1, 10, 0, 0, TimeSpan.Zero);

    private string NoteFile => Path.Combine(folder.FullName, "content.json");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData(0)]
    [InlineData(3650)]
    [InlineData(-3650)]
    public void OnlyContentThatDiffersFromTheLastGetsAHigherNumberWhateverTheClockSays(int daysBetween)
    {
        var first = Start("one");
        now = now.AddDays(daysBetween);
        Assert.Equal(first, Start("one"));

        var second = Start("another");
        // Turns the clock back by what it was moved, so that in one of the cases it runs backwards
        // before each new content.
        now = now.AddDays(-daysBetween);
        Assert.True(second > first);
        // Content is compared with the last one only, so returning to the first text counts as a
        // change and gets a new number.
        Assert.True(Start("one") > second);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"Number":17""")]
    [InlineData("null")]
    public void ALostOrDamagedNoteLeadsToAHigherNumber(string damaged)
    {
        var first = Start("one");
        // A higher number after a loss is expected only if time has passed, so the clock moves on
        // before each one.
        now = now.AddMinutes(1);
        File.WriteAllText(NoteFile, damaged);
        var second = Start("one");
        Assert.True(second > first);

        now = now.AddMinutes(1);
        File.Delete(NoteFile);
        Assert.True(Start("another") > second);
    }

    // Starts a copy of the project whose manifest has this text.
    // Returns the number that its content gets.
    private long Start(string manifest)
    {
        // The text also names the content folder, so each text has its own content while the note
        // in the data folder is shared.
        var content = Path.Combine(folder.FullName, manifest);
        var file = Path.Combine(content, ResourcePaths.ServerFolder, "AssetBundle", ResourcePaths.Manifest);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, manifest);
        var settings = new ServerSettings(ServiceConfiguration.BuiltIn, content, folder.FullName);
        return new ContentNumbers(settings, new StoppedClock(now)).Assign();
    }

    private sealed class StoppedClock(DateTimeOffset now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }
}
