namespace Yorunami.Client;

/// <summary>One move of a view. The handlers run when it starts and when it ends.</summary>
public interface IViewAnimation
{
    Action? OnStartHandler { get; set; }
    Action? OnCompleteHandler { get; set; }

    IViewAnimation MoveIn();

    IViewAnimation MoveOut();
}
