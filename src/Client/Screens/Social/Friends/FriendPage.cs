namespace Yorunami.Client;

public abstract class FriendPage : Component
{
    protected static FriendManager Friends => FriendManager.Instance;

    /// <summary>Lets the tab listen for events until the screen closes. Called at each opening of the screen.</summary>
    public virtual void addEvents(GameView screen) { }

    /// <summary>Fills the tab when the player chooses it.</summary>
    public abstract void OnChosen();
}
