namespace Yorunami.Client;

/// <summary>What a deed gives and what it costs, side by side.</summary>
public sealed class ChangeStrip : Component
{
    [Wired] public ChangeCell first = null!, second = null!;
    [Wired] public SceneObject divider = null!;

    /// <summary>One or two changes; none hide the strip.</summary>
    public void Show(params IReadOnlyList<Change> changes)
    {
        Owner.SetActive(changes.Count > 0);
        divider.SetActive(changes.Count > 1);
        second.Owner.SetActive(changes.Count > 1);
        foreach (var (cell, change) in new[] { first, second }.Zip(changes)) cell.Show(change);
    }
}
