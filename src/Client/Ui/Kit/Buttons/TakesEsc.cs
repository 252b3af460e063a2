namespace Yorunami.Client;

/// <summary>Marks the button that leaves its view, or a part of it. The back key presses it.</summary>
public sealed class TakesEsc : Component
{
    private static readonly PerHost<List<SceneObject>> Present = new(() => []);

    /// <summary>Of those that a finger could reach now, the one that has come last.</summary>
    public static SceneObject? Foremost => Present.Value.FindLast(Shortcut.CanReach);

    /// <summary>The one that has come last, wherever it is.</summary>
    public static SceneObject? Latest => Present.Value.LastOrDefault();

    protected override void OnEnabled() => Present.Value.Add(Owner);

    protected override void OnDisabled() => Present.Value.Remove(Owner);
}
