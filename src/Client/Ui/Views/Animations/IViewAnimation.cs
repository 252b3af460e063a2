namespace Yorunami.Client;

/// <summary>A movement with which a view appears or disappears.</summary>
public interface IViewAnimation
{
    Action? OnStartHandler { get; set; }
    Action? OnCompleteHandler { get; set; }

    IViewAnimation MoveIn();
    IViewAnimation MoveOut();
}
