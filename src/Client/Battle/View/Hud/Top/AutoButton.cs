/*
 * Switches the battle's operation mode and keeps the button's look in line with it. Step only asks
 * the battle for the next mode and explains it. The look is drawn in OnLateFrame from the battle's
 * own mode, so a change made elsewhere shows here too.
 */
namespace Yorunami.Client;

/// <summary>
/// The button for the operation mode. Each tap changes the mode, from semi-automatic to automatic to manual, and tells what the
/// new mode does.
/// </summary>
public sealed class AutoButton : Component
{
    private static readonly Color Lit = Color.FromRgb(0xFFE36B), Coral = Color.FromRgb(0xFF4468), Teal = Color.FromRgb(0x37D6C6);

    [Wired] public Text mode = null!;
    [Wired] public Image ring = null!;
    [Wired] public Prompt prompt = null!;

    /// <summary>
    /// The mode last drawn. It starts as null, which equals Mode while there is no battle, so the
    /// first drawing waits for one.
    /// </summary>
    private EBattleOperationMode? shown;

    private static EBattleOperationMode? Mode => BattleManage.GetInstance()?.battleOperationMode;

    public void Step()
    {
        var unionsNote = BattleData.GetInstance().HasUnionSkills ? "hudAutoUnions" : null;
        var (next, hint, note) = Mode switch
        {
            EBattleOperationMode.SEMI_AUTOMATIC => (EBattleOperationMode.AUTOMATIC_MODE, "hudAutoHint", unionsNote),
            EBattleOperationMode.AUTOMATIC_MODE => (EBattleOperationMode.MANUAL_MODE, "hudManualHint", "hudManualAim"),
            _ => (EBattleOperationMode.SEMI_AUTOMATIC, "hudSemiHint", null),
        };
        UiSound.Tap();

        var isToBeExplained = BattleManage.Running.SetAutomatic(next);
        // The answer decides only about the prompt. The label and the colours follow the mode in
        // either case.
        if (!isToBeExplained) return;

        if (note is null) prompt.Say(LanguageManager.Get(hint));
        else prompt.Say(LanguageManager.Get(hint), LanguageManager.Get(note), Prompt.SecondsWithNote);
    }

    protected override void OnLateFrame()
    {
        if (Mode == shown) return;
        shown = Mode;
        // The last case also takes null, when a battle that was shown is gone.
        var (key, textColour, ringColour) = shown switch
        {
            EBattleOperationMode.AUTOMATIC_MODE => ("hudAuto", Lit, Coral),
            EBattleOperationMode.SEMI_AUTOMATIC => ("hudSemi", Color.White, Teal),
            _ => ("hudManual", Color.White, Color.Clear),
        };
        mode.Value = LanguageManager.Get(key);
        mode.Color = textColour;
        ring.Color = ringColour;
    }
}
