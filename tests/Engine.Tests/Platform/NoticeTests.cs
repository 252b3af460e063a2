/*
 * Follows scheduled notices through the host's log, where a shown one appears as a line that
 * starts with "Notice ".
 */
namespace Yorunami.Engine.Tests;

public sealed class NoticeTests : HostTest
{
    private IEnumerable<string> Shown => Host.Log.Select(entry => entry.Text).Where(text => text.StartsWith("Notice "));

    [Fact]
    public void ANoticeComesOnceAndOnlyToWhoLooksElsewhere()
    {
        var desktop = Engine.Host.Service<Desktop>();
        Device.Notify(1, "in front", inSeconds: 1);
        // The first notice falls due while the game is in front, so it must be dropped, not kept
        // for later.
        Host.Run(2);
        desktop.IsInFront = false;
        Device.Notify(1, "replaced", inSeconds: 1);
        // The same number replaces the notice before it, so after one second nothing is due and
        // after two only "stamina" is.
        Device.Notify(1, "stamina", inSeconds: 2);
        Device.Notify(2, "cancelled", inSeconds: 1);
        Device.CancelNotification(2);
        Host.Run(1);
        Assert.Empty(Shown);

        Host.Run(9);
        Assert.Equal(["Notice 1: stamina"], Shown);
    }
}
