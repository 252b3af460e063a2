using Yorunami.Engine;
using Yorunami.Game;

namespace Yorunami.Server.Tests;

/// <summary>What the player sees where the game cannot even begin.</summary>
public sealed class TroublePageTests
{
    [Fact]
    public void It_says_why_without_any_content_and_stays_until_it_is_closed()
    {
        var folder = Directory.CreateTempSubdirectory("trouble-");
        using (var host = new HeadlessHost(new HostOptions { DataFolder = folder.FullName, BuiltInFolder = folder.FullName }))
        {
            TroublePage.Show("保存フォルダーをつくれません。", "/nowhere");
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
    public void A_data_folder_that_cannot_be_made_is_known_from_settings_that_are_wrong()
    {
        var file = Path.GetTempFileName();
        Assert.Throws<DataFolderException>(() => new GameSettings(["--data", file]));
        Assert.Throws<DataFolderException>(() => new GameSettings(["--data", Path.Combine(file, "below")]));
        File.Delete(file);
    }

    [Fact]
    public void A_disk_without_room_for_the_data_folder_is_named()
    {
        const int NoSpaceLeft = 28;
        Assert.Contains("空き容量", TroubleWindow.ReasonOf(new DataFolderException(new IOException("mkdir", NoSpaceLeft))));
    }
}
