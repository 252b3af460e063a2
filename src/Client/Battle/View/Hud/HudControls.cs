namespace Yorunami.Client;

/// <summary>The part of the HUD that is shown while the fight goes on.</summary>
public sealed class HudControls : Component
{
    private const float FadePerSecond = 5;
    private const float PanelsDown = 80, RadioUp = 20, ChatUp = 104;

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

        // In their first frame the controls stay invisible, because they get their contents only in the next one.
        if (Owner.ActiveSelf)
        {
            var fade = isShown ? FadePerSecond : -FadePerSecond;
            group.Alpha = Math.Clamp(group.Alpha + fade * Clock.UnscaledDelta, 0, 1);
        }

        // Despite its name, isAutoFight means that the player can't change the operation mode. The button changes only together
        // with it, because a guide may have hidden the button.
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

        // The parts of this mode aren't switched on here, because a guide may have hidden some of them.
        var allParts = questParts.Union(raidParts).Union(arenaParts).Union(tutorialParts).Union(pvpParts);
        foreach (var part in allParts.Except(shown)) part.SetActive(false);
        if (model != BattleModel.Arena) return;

        // The buttons are in the same place as in every other fight. The team panels move down, below the buttons. The radio and
        // the chat move up, so that they are above the panels.
        panels.ForEach(panel => panel.AnchoredPosition -= new Vector2(0, PanelsDown));
        radio.AnchoredPosition += new Vector2(0, RadioUp);
        chat.AnchoredPosition += new Vector2(0, ChatUp);
    }
}
