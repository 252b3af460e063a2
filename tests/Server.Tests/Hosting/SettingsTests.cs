using Yorunami.Game;

namespace Yorunami.Server.Tests;

public sealed class SettingsTests
{
    [Theory]
    [InlineData("65533")]
    [InlineData("0")]
    [InlineData("-1")]
    public void A_port_that_leaves_no_room_for_the_other_four_is_refused(string port)
    {
        string[] arguments = ["--port", port, "--data", Path.GetTempPath()];
        Assert.Contains("between 1 and 65531", Assert.Throws<FormatException>(() => new GameSettings(arguments)).Message);
    }

    [Fact]
    public void One_that_is_left_blank_is_not_set()
    {
        var folder = Directory.CreateTempSubdirectory("settings-");
        File.WriteAllText(Path.Combine(folder.FullName, "settings.json"), """{ "content": "", "service": "", "tool": "" }""");
        GameSettings blank = new(["--data", folder.FullName]), unset = new(["--data", Path.Combine(folder.FullName, "other")]);
        Assert.Equal((unset.BuiltInFolder, unset.Service, unset.Tool), (blank.BuiltInFolder, blank.Service, blank.Tool));
        folder.Delete(recursive: true);
    }
}
