namespace Yorunami.Client;

/// <summary>A movement with which a view appears or disappears.</summary>
public interface IViewAnimation
{
    /// <summary>Called when the movement starts.</summary>
    Action? OnStartHandler { get; set; }

    /// <summary>Called when the movement has ended.</summary>
    Action? OnCompleteHandler { get; set; }

    /// <summary>Lets the view appear.</summary>
    IViewAnimation MoveIn();

    /// <summary>Lets the view disappear.</summary>
    IViewAnimation MoveOut();
}
