namespace Yorunami.Client;

/// <summary>Makes a button one that Enter can press, although it has no <see cref="ButtonFace"/>.</summary>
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
