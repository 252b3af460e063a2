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
}
