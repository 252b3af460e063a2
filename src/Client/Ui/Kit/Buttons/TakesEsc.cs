namespace Yorunami.Client;

/// <summary>Marks a button that closes its view or a part of it. Esc presses it.</summary>
public sealed class TakesEsc : Component
{
    private static readonly PerHost<List<SceneObject>> Present = new(() => []);

    /// <summary>The newest marked button that can be clicked now, or null.</summary>
    public static SceneObject? Foremost => Present.Value.FindLast(Shortcut.CanReach);

    /// <summary>The newest marked button, even if something covers it, or null.</summary>
    public static SceneObject? Latest => Present.Value.LastOrDefault();

    protected override void OnEnabled() => Present.Value.Add(Owner);

    protected override void OnDisabled() => Present.Value.Remove(Owner);
}
