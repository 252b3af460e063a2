/*
 * Tests notifications, the push service and the SDKTool bridge on the headless host, mostly by the
 * lines they leave in its log. Those lines are compared in order, so moving a call in these
 * components can fail a test even if its effect is the same.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

public sealed class PlatformTests : ClientTest
{
    private IEnumerable<string> Lines => Host.Log.Select(entry => entry.Text);

    [Theory]
    [InlineData(3600, true, 3)]
    [InlineData(3600, false, 2)]
    [InlineData(0, true, 2)]
    public void TheStaminaNotificationTakesTheLastOneBack(int seconds, bool isWanted, int lines)
    {
        SettingManager.Set(SettingManager.PUSH_EN, isWanted);
        LocalNotificationManager.Instance.updateSendMessageBatch(seconds, secondsUntilTickets: 0);

        string[] expected = ["Notification 0 cancelled", "Notification 1 cancelled", "Notification 0 in 3601 s"];
        // Both cancellations come first in each case, and a new notification follows only if it is
        // wanted and the time is not zero. Each expected text is 24 characters long, hence the
        // cut.
        Assert.Equal(expected[..lines], Lines.Select(line => line[..24]));
    }

    [Fact]
    public void ThePushServiceIsStartedOnceAndWhatArrivesIsLogged()
    {
        // Two controllers are made, but the permission and subscription lines may appear only
        // once.
        for (var i = 0; i < 2; i++) new SceneObject("push").Add<CrossPlatformPushNotificationController>();
        Host.Step();

        var service = Engine.Host.Service<PushService>();
        service.Subscribe("token");
        service.Receive(new PushNotification("開場"));
        service.Open(new PushNotification("開演", new JsonObject { ["quest"] = 3 }, "go"));

        Assert.Equal(
            [
                "pushState.subscriptionStatus.subscribed : False",
                "Push permission: True",
                "Push subscription: True",
                "Notification -1 in 0 s: 開場",
                "Notification received with text: 開場",
                "[HandleNotificationReceived] Additional Data == null",
                "Notification opened with text: 開演",
                """[HandleNotificationOpened] message 開演, additionalData: {"quest":3}""",
                "Pressed ButtonId: go",
            ],
            Lines.Skip(1));
    }

    [Fact]
    public void TheBridgeOutlivesScenesAndComesBackAfterItsOwnEnd()
    {
        var first = SDKTool.Instance;
        Scenes.Unload();
        Host.Run(2);
        Assert.Same(first, SDKTool.Instance);

        // After its own end, the next access to Instance makes a new bridge, and only one root of
        // that name may remain.
        first.DestroySelf();

        Assert.NotSame(first, SDKTool.Instance);
        Assert.Single(Scenes.Roots, root => root.Name == "SDKTool");
    }
}
