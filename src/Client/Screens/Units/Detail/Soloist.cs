namespace Yorunami.Client;

/// <summary>The foot of the round stage beside the shelves: who stands on it, and the ways to make that unit grow.</summary>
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

    // A screen exists only once. If the player has come from it, the way leads back.
    private void GoBackTo(GrowthScreen screen, UserUnitData chosen)
    {
        var shelves = Owner.GetInParents<UnitAttributeUI>()!;
        if (screen.Owner.IsActive || shelves.IsClosed) return;
        screen.Resume(chosen);
        shelves.Close();
    }
}
