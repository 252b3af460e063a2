namespace Yorunami.Client;

[Unused("Nothing flies on a curve")]
public sealed class BezierCurve(Vector3[] points)
{
    public static long combination(long n, long k)
    {
        if (k < 0 || k > n) return 0;
        return k == 0 ? 1 : combination(n - 1, k - 1) * n / k;
    }

    /// <summary>
    /// A point of the curve, from 0 for the first control point to 1 for the last. Despite its name, it isn't in per cent.
    /// </summary>
    public Vector3 GetPoint(float percent)
    {
        var sum = Vector3.Zero;
        var degree = points.Length - 1;
        for (var i = 0; i <= degree; i++)
            sum += points[i] * (combination(degree, i) * MathF.Pow(1 - percent, degree - i) * MathF.Pow(percent, i));
        return sum;
    }
}
