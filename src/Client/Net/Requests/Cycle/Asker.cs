namespace Yorunami.Client;

/// <summary>The component or scene object for which a request is sent.</summary>
/// <param name="place">The scene object of the asker, or the asker itself.</param>
internal sealed class Asker(EngineObject self, SceneObject place)
{
    private readonly Opening? opening = place.GetInParents<GameView>()?.Opening;

    public EngineObject Self => self;

    /// <summary>
    /// Whether the asker was destroyed, or its view was closed after the request was made. A view that was closed and then opened
    /// again counts as closed too.
    /// </summary>
    public bool IsGone => self == null || opening is { IsOver: true };

    /// <summary>Whether the player still sees the asker, so that a message about the reply is not out of place.</summary>
    public bool IsSeen => !IsGone && place.IsActive;
}
