namespace Yorunami.Client;

/// <summary>The curve of a leap or a shot.</summary>
internal static class Arc
{
    /// <summary>The point at a share of the way, which rises to the height in its middle.</summary>
    public static Vector3 Between(Vector3 from, Vector3 to, float height, float share) =>
        Vector3.Lerp(from, to, share) + new Vector3(0, 4 * height * share * (1 - share), 0);
}
