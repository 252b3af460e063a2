/*
 * Checks particle effects, the floor and the stage picture against numbers that a player would
 * notice: what is still drawn, where it lies and how large it is. Each test builds its figures
 * through StageTest, lets the host run for a set time, and then reads drawn points, screen
 * positions or the pixels of a whole picture.
 */
namespace Yorunami.Engine.Tests;

public sealed class EffectAndStageTests : StageTest
{
    [Fact]
    public void AnEffectRunsOutAndALoopDoesNot()
    {
        var once = NewEffect("hit-fire");
        var loop = NewEffect("burn");
        Host.Run(0.1);
        Assert.NotEmpty(Drawn(once));
        // Ten seconds outlast the effect "hit-fire", which leaves no vertex behind, while "burn"
        // must still draw.
        Host.Run(10);
        Assert.Empty(Drawn(once));
        Assert.NotEmpty(Drawn(loop));
    }

    [Fact]
    public void TwoGamesCanDrawAtTheSameTime()
    {
        // The mesh is fetched under the first host and fetched again while the second one is open.
        // One instance for both would mean that two hosts write into the same mesh.
        var mesh = FlatMesh.Shared;
        using var turn = Engine.Host.Interlude();
        using var otherGame = new HeadlessHost();

        Assert.NotSame(mesh, FlatMesh.Shared);
    }

    [Fact]
    public void ATrailStaysWhereItWasBorn()
    {
        var shot = NewEffect("shot");
        shot.Transform.TweenLocalX(3, 0.35f).Eased(Ease.Linear);
        Host.Run(0.3);

        // After 0.3 of 0.35 seconds the linear tween has moved the shot 3 * 0.3 / 0.35, about 2.57
        // units. The leftmost drawn point must lag far behind the head, which it can't if old
        // pieces travel along.
        var head = Camera.WorldToScreen(shot.Transform.Position).X;
        Assert.InRange(head - Drawn(shot).Min(point => point.X), 250, 560);
    }

    [Theory]
    [InlineData("hit-wind", "leaf")]
    [InlineData("hit-water", "drop")]
    [InlineData("heal", "petal")]
    public void APieceFliesAsSmallStepsWouldTakeIt(string effect, string sprite)
    {
        var piece = NewEffect(effect).Book!.ParticlesOf(effect, "").First(particle => particle.Emitter.Sprite == sprite);
        const float step = 0.001f;
        var emitter = piece.Emitter;
        var position = piece.PlacementAt(0).Translation;
        // The starting velocity is read off the first millisecond of PlacementAt. The loop then
        // adds up 400 such steps, and after 0.4 seconds both ways may differ by one unit at most.
        var velocity = (piece.PlacementAt(step).Translation - position) / step;
        for (var i = 0; i < 400; i++)
        {
            var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(emitter.Swirl * step));
            // Drag and swirl act on the old velocity before gravity is subtracted, so gravity
            // pulls straight down and is not turned within its own step.
            velocity = Vector2.Transform(velocity * (1 - emitter.Drag * step), turn) - new Vector2(0, emitter.Gravity * step);
            position += velocity * step;
        }
        Assert.InRange(Vector2.Distance(position, piece.PlacementAt(400 * step).Translation), 0, 1);
    }

    [Theory]
    [InlineData(186, 508, 185)]
    [InlineData(984, 398, 143)]
    public void TheRestingCameraShowsARowAtItsPlaceAndSize(float x, float y, float heroHeight)
    {
        var feet = StageLens.FloorAt(x, y);
        var seen = Camera.WorldToScreen(feet);
        Assert.Equal(x, seen.X, tolerance: 0.1f);
        // The row's y counts from the top of a picture 640 high, but WorldToScreen counts from the
        // bottom: 508 stands for 132.
        Assert.Equal(y, 640 - seen.Y, tolerance: 0.1f);
        Assert.Equal(heroHeight, Camera.WorldToScreen(feet + Vector3.UnitY).Y - seen.Y, tolerance: 0.5f);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.12f, 0.07f, 0)]
    [InlineData(-0.12f, -0.07f, 0.4f)]
    public void TheStageFillsThePictureWhereverTheCameraLeans(float x, float y, float forward)
    {
        new SceneObject("Map").Add<Stage>().Art = Packed<StageArt>("Maps/B05", "B05_Map");
        Camera.Transform.LocalPosition += new Vector3(x, y, forward);
        // Magenta marks gaps: a pixel of exactly this colour was covered by no part of the stage.
        Camera.Background = new Color(1, 0, 1);

        var pixels = Host.TakePicture().ReadPixels();
        Assert.DoesNotContain(pixels.Chunk(4), pixel => pixel is [255, 0, 255, _]);
    }
}
