namespace Yorunami.Client;

/// <summary>A curve of any degree, from the first of its control points at 0 to the last at 1.</summary>
[Unused("Nothing flies on a curve")]
public sealed class BezierCurve(Vector3[] points)
{
    /// <summary>The ways to choose k of n.</summary>
    public static long combination(long n, long k) => k < 0 || k > n ? 0 : k == 0 ? 1 : combination(n - 1, k - 1) * n / k;

    public Vector3 GetPoint(float percent)
    {
        var (sum, degree) = (Vector3.Zero, points.Length - 1);
        for (var i = 0; i <= degree; i++)
            sum += points[i] * (combination(degree, i) * MathF.Pow(1 - percent, degree - i) * MathF.Pow(percent, i));
        return sum;
    }
}
