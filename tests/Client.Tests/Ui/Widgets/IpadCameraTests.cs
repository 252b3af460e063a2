/*
 * Gives a camera new fields of view on a 4:3 and a 16:9 screen and expects IpadCamera to widen
 * each by the rate for that screen.
 */
namespace Yorunami.Client.Tests;

public class IpadCameraTests
{
    [Theory]
    [InlineData(1024, 768, 1.31f)]
    [InlineData(1920, 1080, 1)]
    public void ATallScreenWidensEveryNewFieldOfViewOnce(float width, float height, float rate)
    {
        using var host = new HeadlessHost(new HostOptions { ProfileFolder = "", ScreenSize = new Vector2(width, height) });
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Owner.Add<IpadCamera>();
        foreach (var wanted in new[] { 40, 20 })
        {
            camera.FieldOfView = wanted;
            // Several frames would expose a repeated widening: 40 becomes 52.4, but 68.6 if
            // multiplied twice.
            host.StepFrames(3);
            Assert.Equal(wanted * rate, camera.FieldOfView, precision: 1);
        }
    }
}
