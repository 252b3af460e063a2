namespace Yorunami.Client;

/// <summary>
/// The part of the HUD that is shown while the fight goes on. It hides what belongs to other battle modes, and never shows
/// anything again: so what a guide has hidden stays hidden.
/// </summary>
public sealed class HudControls : Component
{
    private const float FadePerSecond = 5;

    // In the arena, the team panels are so much lower than elsewhere, below the buttons. Radio and chat are higher, above the
    // panels.
    private const float BelowButtons = 80, RadioAbovePanels = 20, ChatAbovePanels = 104;

    [Wired] public AlphaGroup group = null!;
    [Wired] public SceneObject autoButton = null!, pauseButton = null!;
    [Wired] public Prompt prompt = null!;
    [Wired] public List<SceneObject> questParts = [], tutorialParts = [], raidParts = [], arenaParts = [], pvpParts = [];
    [Wired] public List<Transform> panels = [];
    [Wired] public Transform radio = null!, chat = null!;

    private bool isLaidOut, hidesAutoButton;

    private static BattleUIManage Hud => BattleUIManage.Running;

    /// <summary>Fades the controls in or out for one frame. While they can't be seen, they take no touches.</summary>
    public void FadeTowards(bool isShown)
    {
        if (isShown && !isLaidOut) LayOut(Hud.battleModel);

        // In the frame that switches them on they stay invisible, because they get their contents only in the next one.
        if (Owner.ActiveSelf)
        {
            var fade = isShown ? FadePerSecond : -FadePerSecond;
            group.Alpha = Math.Clamp(group.Alpha + fade * Clock.UnscaledDelta, 0, 1);
        }

        if (hidesAutoButton != Hud.isAutoFight)
        {
            hidesAutoButton = Hud.isAutoFight;
            autoButton.SetActive(!hidesAutoButton);
        }

        Owner.SetActive(isShown || group.Alpha > 0);
    }

    public void Pause() => Hud.Menu.Open();

    private void LayOut(BattleModel model)
    {
        isLaidOut = true;
        var shown = model switch
        {
            BattleModel.TutorialUser => tutorialParts,
            BattleModel.RaidBoss => raidParts,
            BattleModel.Arena => arenaParts,
            BattleModel.PVP => pvpParts,
            _ => questParts,
        };

        // These three lists have all parts: those of PVP and of the tutorial are among them.
        foreach (var part in questParts.Union(raidParts).Union(arenaParts).Except(shown)) part.SetActive(false);
        if (model != BattleModel.Arena) return;

        // The panels move and not the buttons, which the player finds in the same place as in every other fight.
        panels.ForEach(panel => panel.AnchoredPosition -= new Vector2(0, BelowButtons));
        radio.AnchoredPosition += new Vector2(0, RadioAbovePanels);
        chat.AnchoredPosition += new Vector2(0, ChatAbovePanels);
    }
}
