namespace Yorunami.Client;

/// <summary>One tab of the friend screen.</summary>
public abstract class FriendPage : Component
{
    protected static FriendManager Friends => FriendManager.Instance;

    /// <summary>At every opening of the screen, whose closing ends the listening.</summary>
    public virtual void addEvents(GameView screen) { }

    /// <summary>Its tab has been chosen: it shows what is known, and asks for what is new.</summary>
    public abstract void OnChosen();
}
