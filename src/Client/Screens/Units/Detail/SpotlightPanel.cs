namespace Yorunami.Client;

/// <summary>
/// The panel of the unit that stands in the spotlight, beside the list of all units. It leads to the screens on which the unit
/// can grow.
/// </summary>
public sealed class SpotlightPanel : Component
{
    [Wired] public UnitNameplate nameplate = null!;
    [Wired] public UnitAttributeList level = null!;
    [Wired] public Button enhanceBtn = null!, evolveBtn = null!, awakenBtn = null!;

    private UserUnitData? unit;

    public void Show(UserUnitData shown)
    {
        unit = shown;
        nameplate.Show(unit);
        level.SetData(unit);
        Offer(enhanceBtn, UnitObstacles.ToEnhancing(unit));
        Offer(evolveBtn, UnitObstacles.ToEvolving(unit));
        Offer(awakenBtn, UnitObstacles.ToAwakening(unit));
    }

    private static void Offer(Button button, string? obstacleKey)
    {
        var obstacle = obstacleKey is null ? "" : LanguageManager.Get(obstacleKey);
        button.AllowIf(obstacleKey is null, obstacle);
    }

    private void Enhance() => Open(PrefabPaths.UNIT_COMPOSE_UI_PATH);

    private void Evolve() => Open(PrefabPaths.UNIT_EVOLUTION_UI_PATH);

    private void Awaken() => Open(PrefabPaths.UNIT_AWAKE_UI_PATH);

    private void Open(string path)
    {
        UiSound.Tap();
        if (unit is null) return;
        if (GrowthScreen.FindOpen(path) is { } beneath) GoBackTo(beneath, unit);
        else (InstantiateController.Open(path) as IUnitView)?.SetData(unit);
    }

    // Each growth screen exists only once. If the player has come here from such a screen, the button leads back to it.
    private void GoBackTo(GrowthScreen screen, UserUnitData chosen)
    {
        var unitScreen = Owner.GetInParents<UnitAttributeUI>()!;

        // After a second tap, the growth screen may already be open, or the screen with this panel already closed.
        if (screen.Owner.IsActive || unitScreen.IsClosed) return;
        screen.Resume(chosen);
        unitScreen.Close();
    }
}
