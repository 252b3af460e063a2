namespace Yorunami.Client;

/// <summary>Keeps boxes apart: each that is put in goes up until it touches none of those before it.</summary>
internal sealed class FreeRoom
{
    private const float Gap = 1;

    private readonly List<Rect> taken = [];

    public void Clear() => taken.Clear();

    /// <returns>How far the box had to go up.</returns>
    public float Take(Rect box)
    {
        var wanted = box.Y;
        for (var i = 0; i < taken.Count; i++)
        {
            if (!box.Overlaps(taken[i])) continue;
            box.Y = taken[i].Max.Y + Gap;
            i = -1;
        }

        taken.Add(box);
        return box.Y - wanted;
    }
}
