namespace Yorunami.Client;

/// <summary>A unit's stars: gold, or violet if it counts as evolved.</summary>
public sealed class UnitStars : Component
{
    [Wired] public SceneObject plain = null!, evolved = null!;

    /// <summary>Each row's children are its stars. Without a unit, neither row shows.</summary>
    public static void Show(SceneObject plainRow, SceneObject evolvedRow, int stars, bool? isEvolved)
    {
        plainRow.SetActive(isEvolved == false);
        evolvedRow.SetActive(isEvolved == true);
        foreach (var row in (ReadOnlySpan<SceneObject>)[plainRow, evolvedRow])
        {
            for (var i = 0; i < row.Children.Length; i++)
                row.Children[i].SetActive(i < stars);
        }
    }

    public void Show(UserUnitData? unit) => Show(plain, evolved, unit?.starLevel ?? 0, unit?.isEvolution);
}
