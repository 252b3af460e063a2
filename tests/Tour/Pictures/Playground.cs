namespace Yorunami.Tour;

internal static class Playground
{
    /// <summary>Hands the game over to a person as the stop opens, until they close the window.</summary>
    public static void LeaveAt(Visit visit)
    {
        var window = new HostWindow(new WindowOptions(visit.Stop.Name)) { IsDrawing = false };
        var host = visit.Game.Host;
        visit.Approach();
        visit.Enter();
        (window.IsDrawing, visit.Game.ReadsScenes) = (true, true);
        while (host.IsPlaying)
        {
            window.Step(host.StepAsWindow);
            host.Errors.ForEach(Console.Error.WriteLine);
            host.Errors.Clear();
        }
    }
}
