namespace Yorunami.Client;

/// <summary>Shows side by side what an action gives the player and what it costs.</summary>
public sealed class ChangeStrip : Component
{
    [Wired] public ChangeCell first = null!, second = null!;
    [Wired] public SceneObject divider = null!;

    public void Show(params IReadOnlyList<Change> changes)
    {
        Owner.SetActive(changes.Count > 0);
        divider.SetActive(changes.Count > 1);
        second.Owner.SetActive(changes.Count > 1);
        foreach (var (cell, change) in new[] { first, second }.Zip(changes)) cell.Show(change);
    }
}
