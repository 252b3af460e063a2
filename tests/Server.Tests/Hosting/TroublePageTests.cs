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
        using (var host = new HeadlessHost(new HostOptions { ProfileFolder = folder.FullName, BuiltInFolder = folder.FullName }))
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
    public async Task A_profile_is_open_in_one_program_and_whoever_opens_it_anew_waits_for_the_last_to_leave()
    {
        var folder = Directory.CreateTempSubdirectory("profile-");
        var settings = new GameSettings(["--data", folder.FullName]);
        var first = settings.OpenProfile()!;
        Assert.Null(settings.OpenProfile());

        var second = Task.Run(settings.OpenProfile);
        await Task.Delay(TimeSpan.FromSeconds(0.1));
        first.Dispose();
        using (var next = await second) Assert.NotNull(next);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_disk_without_room_for_the_data_folder_is_named()
    {
        const int NoSpaceLeft = 28;
        Assert.Contains("空き容量", TroubleWindow.ReasonOf(new DataFolderException(new IOException("mkdir", NoSpaceLeft))));
    }
}
