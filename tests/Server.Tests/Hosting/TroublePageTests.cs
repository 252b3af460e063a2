/*
 * Checks how the game behaves when it can't start or can't have its data folder: the page that
 * tells the reason, the exceptions from GameSettings, the lock on an open profile and the wording
 * for a full disk. Each test works on temporary files or folders of its own, and removes them only
 * after whatever had them open is disposed.
 */
using Yorunami.Engine;
using Yorunami.Game;

namespace Yorunami.Server.Tests;

/// <summary>What the player is told when the game can't even start.</summary>
public sealed class TroublePageTests
{
    [Fact]
    public void ItSaysWhyWithoutAnyContentAndStaysUntilItIsClosed()
    {
        var folder = Directory.CreateTempSubdirectory("trouble-");
        using (var host = new HeadlessHost(new HostOptions { ProfileFolder = folder.FullName, BuiltInFolder = folder.FullName }))
        {
            TroublePage.Show("保存フォルダーをつくれません。", "/nowhere");
            // Both folders are empty, so the page has to draw its texts without any content. One
            // frame is run before they are collected.
            host.Run(1);
            var texts = Scenes.Roots.SelectMany(root => root.GetAllInTree<Text>()).Select(text => text.Value).ToList();
            Assert.Contains("保存フォルダーをつくれません。", texts);
            Assert.Contains("/nowhere", texts);
            Assert.True(host.IsPlaying);

            InputFeed.TapKey(Key.Escape);
            host.StepFrames(2);
            Assert.False(host.IsPlaying);
        }

        folder.Delete(recursive: true);
    }

    [Fact]
    public void ADataFolderThatCannotBeMadeIsKnownFromSettingsThatAreWrong()
    {
        // GetTempFileName creates the file, so neither its own path nor one below it can become a
        // folder.
        var file = Path.GetTempFileName();
        Assert.Throws<DataFolderException>(() => new GameSettings(["--data", file]));
        Assert.Throws<DataFolderException>(() => new GameSettings(["--data", Path.Combine(file, "below")]));
        File.Delete(file);
    }

    [Fact]
    public async Task AProfileIsOpenInOneProgramAndWhoeverOpensItAnewWaitsForTheLastToLeave()
    {
        var folder = Directory.CreateTempSubdirectory("profile-");
        var settings = new GameSettings(["--data", folder.FullName]);
        var first = settings.OpenProfile()!;
        Assert.Null(settings.OpenProfile());

        // This starts while the first profile is still open, so it can only succeed by waiting for
        // the Dispose below. The short delay gives it time to begin waiting.
        var second = Task.Run(settings.OpenProfile);
        await Task.Delay(TimeSpan.FromSeconds(0.1));
        first.Dispose();
        using (var next = await second) Assert.NotNull(next);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void ADiskWithoutRoomForTheDataFolderIsNamed()
    {
        const int NoSpaceLeft = 28;
        // The number is passed as the HResult of the inner exception, which is where ReasonOf has
        // to find it.
        Assert.Contains("空き容量", TroubleWindow.ReasonOf(new DataFolderException(new IOException("mkdir", NoSpaceLeft))));
    }
}
