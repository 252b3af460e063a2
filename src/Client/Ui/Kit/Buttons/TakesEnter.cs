namespace Yorunami.Client;

/// <summary>Lets the Enter key press a button that has no <see cref="ButtonFace"/>.</summary>
public sealed class TakesEnter : Component
{
    private Button button = null!;

    protected override void OnEnabled()
    {
        button = Get<Button>()!;
        EnterKey.Add(button);
    }

    protected override void OnDisabled() => EnterKey.Remove(button);
}
