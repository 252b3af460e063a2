namespace Yorunami.Client;

/// <summary>Shows a unit's stars. They are gold, or violet if the unit is evolved.</summary>
public sealed class UnitStars : Component
{
    [Wired] public SceneObject plain = null!, evolved = null!;

    /// <param name="isEvolved">Whether the unit is evolved, or null if there is no unit. Then no star is shown.</param>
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
