namespace Yorunami.Client;

/// <summary>Lets Enter tap the main button: the only one below this object that a finger could reach now.</summary>
public sealed class EnterKey : Component
{
    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Enter) && Owner.GetAllInTree<Button>().FindAll(IsOffered) is [var main]) main.Clicked.Invoke();
    }

    private static bool IsOffered(Button button) =>
        button.Interactable && (button.Get<ButtonFace>() is { IsMain: true } || button.Get<TakesEnter>() != null)
        && Input.ReceiverAt<IClickHandler>(button.Transform.ScreenRect.Centre) == button.Owner;
}
