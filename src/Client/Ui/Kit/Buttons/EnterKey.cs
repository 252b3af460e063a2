namespace Yorunami.Client;

/// <summary>
/// Lets Enter tap the main button: the only one that a finger could reach now. So it leads on, and confirms
/// what a finger has asked for. It starts nothing that has a price, nor does it pay for what it has led to itself.
/// </summary>
public sealed class EnterKey : Component
{
    private static readonly PerHost<List<Button>> Candidates = new(() => []);

    private readonly Shortcut key = new();
    private bool followsTouch;

    /// <summary>It is there, and a main button as long as it looks like one.</summary>
    public static void Add(Button candidate) => Candidates.Value.Add(candidate);

    public static void Remove(Button candidate) => Candidates.Value.Remove(candidate);

    protected override void OnFrame()
    {
        followsTouch |= Input.Touch is not null;
        var isPressed = Input.WentDown(Key.Enter);
        if (!isPressed && !key.IsLookDue) return;
        var main = FindMain();
        key.Watch(main?.Owner);
        if (!isPressed) return;
        if (main is not null && MayPress(main)) key.Press();
        followsTouch = false;
    }

    private static bool IsOffered(Button button) =>
        button is { IsRunning: true, Interactable: true } && button.Get<ButtonFace>() is not { IsMain: false }
        && Shortcut.CanReach(button.Owner);

    /// <summary>None where there are two.</summary>
    private static Button? FindMain()
    {
        Button? main = null;
        foreach (var button in Candidates.Value)
        {
            if (!IsOffered(button)) continue;
            if (main is not null) return null;
            main = button;
        }

        return main;
    }

    private bool MayPress(Button main) => !main.IsGrave || (followsTouch && main.Owner.GetInParents<MessageBox>() != null);
}
