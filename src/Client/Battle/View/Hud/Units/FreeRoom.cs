namespace Yorunami.Client;

/// <summary>Keeps boxes from overlapping. Each new box is moved up until it is clear of all boxes before it.</summary>
internal sealed class FreeRoom
{
    private const float Gap = 1;

    private readonly List<Rect> taken = [];

    public void Clear() => taken.Clear();

    /// <summary>Finds room for a box, keeps it free of later boxes, and returns how far up the box has to be moved.</summary>
    public float Take(Rect box)
    {
        var wanted = box.Y;
        for (var i = 0; i < taken.Count; i++)
        {
            if (!box.Overlaps(taken[i])) continue;
            box.Y = taken[i].Max.Y + Gap;

            // In its new place it may overlap a box that it was clear of before, so all are compared again.
            i = -1;
        }

        taken.Add(box);
        return box.Y - wanted;
    }
}
