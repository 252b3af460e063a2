namespace Yorunami.Client;

/// <summary>
/// Lets the Enter key press the main button, if exactly one can be clicked now.
/// <para>
/// Whatever costs something has to begin with a click of the mouse. So Enter presses a grave button only in a message box, and
/// only if the player has clicked since the last press of Enter.
/// </para>
/// </summary>
public sealed class EnterKey : Component
{
    private static readonly PerHost<List<Button>> Candidates = new(() => []);

    private readonly Shortcut key = new();

    private bool hasClickedSinceEnter;

    public static void Add(Button candidate) => Candidates.Value.Add(candidate);

    public static void Remove(Button candidate) => Candidates.Value.Remove(candidate);

    protected override void OnFrame()
    {
        hasClickedSinceEnter |= Input.Touch is not null;
        var isPressed = Input.WentDown(Key.Enter);

        // A press counts only for a button that the player has seen for a moment. To measure this time, the main button is looked
        // up again and again, even without a press.
        if (!isPressed && !key.IsWatchDue) return;
        var main = FindOnlyMain();
        key.Watch(main?.Owner);
        if (!isPressed) return;
        if (main is not null && MayPress(main)) key.Press();
        hasClickedSinceEnter = false;
    }

    private static bool IsClickableMain(Button button)
    {
        if (button is not { IsRunning: true, Interactable: true }) return false;

        // A button without a face was added by TakesEnter, and always counts as a main one.
        var isMain = button.Get<ButtonFace>()?.LooksMain ?? true;
        return isMain && Shortcut.CanReach(button.Owner);
    }

    private static Button? FindOnlyMain()
    {
        Button? main = null;
        foreach (var button in Candidates.Value)
        {
            if (!IsClickableMain(button)) continue;
            if (main is not null) return null;
            main = button;
        }

        return main;
    }

    private bool MayPress(Button main) =>
        !main.IsGrave || (hasClickedSinceEnter && main.Owner.GetInParents<MessageBox>() != null);
}
