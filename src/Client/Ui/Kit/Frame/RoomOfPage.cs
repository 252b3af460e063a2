namespace Yorunami.Client;

/// <summary>Changes the picture behind the screen when this page of a tab is opened.</summary>
public sealed class RoomOfPage : Component
{
    public Sprite? place;

    protected override void OnEnabled() => Owner.GetInParents<GameView>()?.Owner.GetInTree<Room>()?.ChangeTo(place);
}
