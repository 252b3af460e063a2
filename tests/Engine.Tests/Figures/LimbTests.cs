/*
 * Checks that the outline of a bent limb never folds over, from a target beyond its length to one
 * close to its root. The limb is cut into 20 strips, and the signed area of each must not turn
 * negative, whichever way the limb bends.
 */
namespace Yorunami.Engine.Tests;

public sealed class LimbTests
{
    private static readonly RigLayout.LimbShape Arm = new(new Vector2(256, 458), Length: 174, Bow: 1);

    [Theory]
    [InlineData(1.4f)]
    [InlineData(1)]
    [InlineData(0.95f)]
    [InlineData(0.66f)]
    [InlineData(0.46f)]
    [InlineData(0.28f)]
    public void AWideSleeveNeverLiesOverItself(float reach)
    {
        const float HalfWidth = 40, Corner = 0.4f, Step = 0.05f;
        foreach (var bend in new[] { 1, -1 })
        {
            var limb = Limb.Reach(Arm.At, Arm.At + new Vector2(Arm.Length * reach, 0), Arm, bend);
            for (var share = 0f; share < 1; share += Step)
            {
                var left = Side(share, -HalfWidth);
                var nextLeft = Side(share + Step, -HalfWidth);
                var right = Side(share, HalfWidth);
                var nextRight = Side(share + Step, HalfWidth);
                // The cross product of the two diagonals is twice the signed area of the strip. It
                // turns negative when the edges swap sides, as on the inside of a sharp bend; the
                // small allowance is for rounding.
                var area = Cross(nextRight - left, nextLeft - right);
                Assert.True(area >= -0.01f, $"folded over at {share}, bent to {bend}: {area}");
            }

            Vector2 Side(float share, float distance) => limb.Beside(share, distance, Corner, hang: 0);
        }
    }

    private static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
