namespace Yorunami.Client;

/// <summary>The player's icon. It takes taps without doing anything, so that they don't reach the object around it.</summary>
public sealed class UserInfoHead : Component, IClickHandler
{
    [Wired] public GameImage headIcon = null!;

    public void OnClick(PointerEvent pointer) { }
}
