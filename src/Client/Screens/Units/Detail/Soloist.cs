namespace Yorunami.Client;

/// <summary>
/// The panel below the figure that stands beside the list of units. It shows the unit's name and level, and has the buttons to
/// enhance, evolve and awaken it.
/// </summary>
public sealed class Soloist : Component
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
        Offer(enhanceBtn, UnitBars.FromEnhancing(unit));
        Offer(evolveBtn, UnitBars.FromEvolving(unit));
        Offer(awakenBtn, UnitBars.FromAwakening(unit));
    }

    /// <param name="bar">The language key of the reason why the button can't be used, or null if it can.</param>
    private static void Offer(Button button, string? bar) =>
        button.AllowIf(bar is null, bar is null ? "" : LanguageManager.Get(bar));

    private void Enhance() => Open(PrefabPaths.UNIT_COMPOSE_UI_PATH);

    private void Evolve() => Open(PrefabPaths.UNIT_EVOLUTION_UI_PATH);

    private void Awaken() => Open(PrefabPaths.UNIT_AWAKE_UI_PATH);

    private void Open(string path)
    {
        UiSound.Tap();
        if (unit is null) return;
        if (GrowthScreen.Waiting(path) is { } beneath) GoBackTo(beneath, unit);
        else (InstantiateController.Open(path) as IUnitView)?.SetData(unit);
    }

    // A screen exists only once. If the player has come here from it, the button leads back to it.
    private void GoBackTo(GrowthScreen screen, UserUnitData chosen)
    {
        var unitScreen = Owner.GetInParents<UnitAttributeUI>()!;

        // A second tap may come when the screen is already open, or this one already closing.
        if (screen.Owner.IsActive || unitScreen.IsClosed) return;
        screen.Resume(chosen);
        unitScreen.Close();
    }
}
