/*
 * Checks which features the configuration opens, first with the configuration ClientTest sets up
 * and then with one that has lost its switches.
 */
using System.Text;
using System.Text.Json;

namespace Yorunami.Client.Tests;

public sealed class SwitchTests : ClientTest
{
    private static (bool, bool, bool) Switches => (PlayerData.isOpenArena, PlayerData.isOpenPYJY, PlayerData.isOpenFriend);

    [Fact]
    public void TheDemonstrationOpensBattleModeAndTheExchange() => Assert.Equal((true, true, false), Switches);

    [Fact]
    public void AConfigurationThatNamesNoSwitchOpensNone()
    {
        var json = JsonSerializer.SerializeToNode(ServiceConfiguration.BuiltIn)!.AsObject();
        // The assertion makes sure the key was there; otherwise a renamed property would leave the
        // switches in place.
        Assert.True(json.Remove(nameof(ServiceConfiguration.Switches)));
        Host.Provide(ServiceConfiguration.Read(new MemoryStream(Encoding.UTF8.GetBytes(json.ToJsonString()))));

        Assert.Equal((false, false, false), Switches);
    }
}
