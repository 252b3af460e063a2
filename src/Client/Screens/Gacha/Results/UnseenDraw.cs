namespace Yorunami.Client;

/// <summary>
/// Shows the faces of drawn units in a message box. This is for a draw whose results the player hasn't seen, because the game
/// was left before.
/// </summary>
public sealed class UnseenDraw : Component
{
    private const int MostInARow = 5;

    [Wired] public GridLayout grid = null!;
    [Wired] public List<UnitItem> faces = [];

    /// <summary>
    /// Returns a function that adds the faces of these units to a message box. It is for <see cref="MessageBoxData.inset"/>.
    /// </summary>
    public static Func<SceneObject, SceneObject?> Inset(List<UserUnitData> units) => body =>
    {
        var draw = ResoucesManage.LoadPrefab<UnseenDraw>(PrefabPaths.GACHA_UNSEEN_DRAW_PATH, body);
        draw?.Show(units);

        // The faces stand above the message.
        draw?.Owner.SiblingIndex = 0;
        return draw?.Owner;
    };

    private void Show(List<UserUnitData> units)
    {
        grid.Columns = Math.Clamp(units.Count, 1, MostInARow);
        foreach (var (index, face) in faces.Index())
        {
            face.Owner.SetActive(index < units.Count);
            if (index < units.Count) face.SetUnitData(units[index]);
        }

        Transform.Height = grid.PreferredSize(Axis.Vertical);
    }
}
