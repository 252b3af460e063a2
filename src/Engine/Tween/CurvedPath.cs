namespace Yorunami.Engine;

/// <summary>A Catmull-Rom curve through points, walked at an even speed.</summary>
internal sealed class CurvedPath
{
    private readonly Vector3[] points;
    private readonly int piecesBetweenPoints;

    // To measure the curve, it is divided into short straight pieces. This is how far along the curve each of them ends. The
    // first entry is the start of the curve.
    private readonly float[] distances;

    public CurvedPath(Vector3[] points, int piecesBetweenPoints)
    {
        this.points = points;
        this.piecesBetweenPoints = piecesBetweenPoints;
        distances = new float[(points.Length - 1) * piecesBetweenPoints + 1];
        for (var i = 1; i < distances.Length; i++)
            distances[i] = distances[i - 1] + Vector3.Distance(PointAfter(i - 1), PointAfter(i));
    }

    /// <summary>The point at a share of the curve's length, from 0 to 1.</summary>
    public Vector3 At(float share)
    {
        var travelled = Math.Max(share, 0) * distances[^1];
        var next = Array.FindIndex(distances, distance => distance > travelled);
        if (next < 0) return points[^1];

        // There is always an entry before this one, since the first distance is 0.
        var shareOfPiece = (travelled - distances[next - 1]) / (distances[next] - distances[next - 1]);
        return PointAfter(next - 1 + shareOfPiece);
    }

    private Vector3 PointAfter(float pieces)
    {
        var index = (int)(pieces / piecesBetweenPoints);
        var t = pieces / piecesBetweenPoints - index;
        var (a, b, c, d) = (Point(index - 1), Point(index), Point(index + 1), Point(index + 2));
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }

    private Vector3 Point(int index) => points[Math.Clamp(index, 0, points.Length - 1)];
}
