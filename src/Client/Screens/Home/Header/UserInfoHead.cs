namespace Yorunami.Client;

/// <summary>Holds the player's icon, and keeps a tap on it from reaching what lies around it.</summary>
public sealed class UserInfoHead : Component, IClickHandler
{
    [Wired] public GameImage headIcon = null!;

    public void OnClick(PointerEvent pointer) { }
}
