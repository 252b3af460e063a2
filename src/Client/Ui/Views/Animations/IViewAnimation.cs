/*
 * Lets GameView attach its handlers before it calls MoveIn or MoveOut.
 */
namespace Yorunami.Client;

public interface IViewAnimation
{
    Action? OnStartHandler { get; set; }
    Action? OnCompleteHandler { get; set; }

    IViewAnimation MoveIn();
    IViewAnimation MoveOut();
}
