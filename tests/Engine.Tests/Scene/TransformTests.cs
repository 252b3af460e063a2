/*
 * Checks the arithmetic of rectangles and parents with results that can be worked out by hand.
 */
namespace Yorunami.Engine.Tests;

public sealed class TransformTests : HostTest
{
    [Fact]
    public void AStretchedRectangleFollowsItsParent()
    {
        var parent = new SceneObject("parent").Transform;
        parent.Pivot = Vector2.Zero;
        parent.Size = new Vector2(200, 100);
        var child = new SceneObject("child", parent.Owner).Transform;
        child.FillParent();
        child.SetOffsets(new Vector2(10, 20), new Vector2(-30, -40));
        // The width is 200 - 10 - 30 = 160 and the height 100 - 20 - 40 = 40. The position is that
        // of the centred pivot, 10 + 80 and 20 + 20.
        Assert.Equal((new Vector2(160, 40), new Vector3(90, 40, 0)), (child.Size, child.LocalPosition));

        parent.Width = 400;
        parent.LocalScale = new Vector3(2);
        // At width 400 the child is 360 wide with its centre at 190, 40, which the scale of 2
        // doubles in the world.
        Assert.Equal((new Vector2(360, 40), new Vector3(380, 80, 0)), (child.Size, child.Position));
    }

    [Fact]
    public void ANewParentCanKeepTheWorldPlacement()
    {
        var parent = new SceneObject("parent").Transform;
        parent.LocalPosition = new Vector3(5, 0, 0);
        parent.LocalAngles = new Vector3(0, 0, 90);
        parent.LocalScale = new Vector3(2);
        var child = new SceneObject("child").Transform;
        child.LocalPosition = new Vector3(5, 4, 0);

        child.Owner.SetParent(parent.Owner, keepPlacement: true);

        // The child lies 0, 4 from the parent. Turned back by 90 degrees that is 4, 0, and halved
        // for the scale 2, 0.
        Assert.True(Vector3.Distance(new Vector3(2, 0, 0), child.LocalPosition) < 1e-4);
        Assert.Equal(270, child.LocalAngles.Z, 0.01);
        Assert.Equal(0.5, child.LocalScale.X, 0.001);
    }
}
