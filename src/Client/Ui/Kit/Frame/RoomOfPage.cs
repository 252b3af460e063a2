namespace Yorunami.Client;

/// <summary>On a tab's page: the room that the screen shows for as long as the tab is chosen.</summary>
public sealed class RoomOfPage : Component
{
    public Sprite? place;

    protected override void OnEnabled() => Owner.GetInParents<GameView>()?.Owner.GetInTree<Room>()?.ChangeTo(place);
}
