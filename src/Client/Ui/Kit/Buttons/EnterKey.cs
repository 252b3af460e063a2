namespace Yorunami.Client;

/// <summary>Lets Enter tap the main button: the only one below this object that a finger could reach now.</summary>
public sealed class EnterKey : Component
{
    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Enter) && Owner.GetAllInTree<ButtonFace>().FindAll(IsOffered) is [var main])
            main.button.Clicked.Invoke();
    }

    private static bool IsOffered(ButtonFace face) =>
        face.IsMain && Input.ReceiverAt<IClickHandler>(face.Transform.ScreenRect.Centre) == face.Owner;
}
