namespace Yorunami.Client;

/// <summary>
/// All that stands on the HUD while the fight goes on. It takes away the parts of the other modes and never puts one back, so
/// what a guide has switched off stays off.
/// </summary>
public sealed class HudControls : Component
{
    private const float FadePerSecond = 5;

    /// <summary>How far the team panels give way downwards to the buttons, and how far radio and chat go up above the panels.</summary>
    private const float BelowButtons = 80, RadioAbovePanels = 20, ChatAbovePanels = 104;

    [Wired] public AlphaGroup group = null!;
    [Wired] public SceneObject autoButton = null!, pauseButton = null!;
    [Wired] public Prompt prompt = null!;
    [Wired] public List<SceneObject> questParts = [], tutorialParts = [], raidParts = [], arenaParts = [], pvpParts = [];
    [Wired] public List<Transform> panels = [];
    [Wired] public Transform radio = null!, chat = null!;

    private bool isLaidOut, hidesAutoButton;

    private static BattleUIManage Hud => BattleUIManage.Running;

    /// <summary>One frame of fading in or out. Controls that can't be seen take no touches either.</summary>
    public void FadeTowards(bool isShown)
    {
        if (isShown && !isLaidOut) LayOut(Hud.battleModel);

        // The parts fill themselves in their first frame: nobody sees them before, however long that frame takes.
        var fade = !Owner.ActiveSelf ? 0 : isShown ? FadePerSecond : -FadePerSecond;
        group.Alpha = Math.Clamp(group.Alpha + fade * Clock.UnscaledDelta, 0, 1);
        if (hidesAutoButton != Hud.isAutoFight) autoButton.SetActive(!(hidesAutoButton = Hud.isAutoFight));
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
        foreach (var part in questParts.Union(raidParts).Union(arenaParts).Except(shown)) part.SetActive(false);
        if (model != BattleModel.Arena) return;

        // The buttons are where the hand finds them in every other fight.
        panels.ForEach(panel => panel.AnchoredPosition -= new Vector2(0, BelowButtons));
        radio.AnchoredPosition += new Vector2(0, RadioAbovePanels);
        chat.AnchoredPosition += new Vector2(0, ChatAbovePanels);
    }
}
