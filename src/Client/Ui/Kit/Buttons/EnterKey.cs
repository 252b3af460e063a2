namespace Yorunami.Client;

/// <summary>
/// Lets Enter tap the main button: the only one below this object that a finger could reach now. So it leads on, and confirms
/// what a finger has asked for. It starts nothing that has a price, nor does it pay for what it has led to itself.
/// </summary>
public sealed class EnterKey : Component
{
    private readonly PressRun run = new();
    private bool followsTouch;

    protected override void OnFrame()
    {
        followsTouch |= Input.Touch is not null;
        if (!Input.WentDown(Key.Enter)) return;
        var main = Owner.GetAllInTree<Button>().FindAll(IsOffered) is [var only] && MayPress(only) ? only : null;
        if (run.Take(main?.Owner)) main?.Clicked.Invoke();
        followsTouch = false;
    }

    private static bool IsOffered(Button button) =>
        button.Interactable && (button.Get<ButtonFace>() is { IsMain: true } || button.Get<TakesEnter>() != null)
        && Input.ReceiverAt<IClickHandler>(button.Transform.ScreenRect.Centre) == button.Owner;

    private bool MayPress(Button main) => !main.IsGrave || (followsTouch && main.Owner.GetInParents<MessageBox>() != null);
}
