namespace Yorunami.Client;

/// <summary>Marks a main button that doesn't wear the kit's face.</summary>
public sealed class TakesEnter : Component
{
    private Button button = null!;

    protected override void OnEnabled() => EnterKey.Add(button = Get<Button>()!);

    protected override void OnDisabled() => EnterKey.Remove(button);
}
